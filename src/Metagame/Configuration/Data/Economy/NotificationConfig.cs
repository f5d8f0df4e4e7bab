/*
 * Gives three kinds of notification a common base of colours, icon and text, while each sealed
 * class adds the view interface by which it can be told apart. Only the progress bar has data of
 * its own.
 */
namespace Korrin.Common.Metagame.Configuration.Data;

/// How a notification looks.
public abstract class AbstractNotificationConfig : INotificationViewInfo
{
    public Color MainColor { get; set; }
    public Color TextColor { get; set; }
    public SpriteAssetId? MissionIconId { get; set; }
    public LocalizationId? NotificationLocalizationId { get; set; }
}

public sealed class TextNotificationConfig : AbstractNotificationConfig, ITextNotificationViewInfo;

public sealed class RewardNotificationConfig : AbstractNotificationConfig, IRewardNotificationViewInfo;

public sealed class ProgressBarNotificationConfig : AbstractNotificationConfig, IProgressBarNotificationViewInfo
{
    /// <summary>
    /// Both gradients are null unless set, like the icon and the text in the base class.
    /// </summary>
    public Gradient? SliderFillGradient { get; set; }
    public Gradient? SliderBackgroundGradient { get; set; }
}
