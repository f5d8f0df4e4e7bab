namespace Korrin.Common.Metagame.Core;

public interface INotificationViewInfo
{
    Color MainColor { get; }
    Color TextColor { get; }
    SpriteAssetId? MissionIconId { get; }
    LocalizationId? NotificationLocalizationId { get; }
}

public interface ITextNotificationViewInfo : INotificationViewInfo;

public interface IRewardNotificationViewInfo : INotificationViewInfo;

public interface IProgressBarNotificationViewInfo : INotificationViewInfo
{
    Gradient? SliderFillGradient { get; }
    Gradient? SliderBackgroundGradient { get; }
}
