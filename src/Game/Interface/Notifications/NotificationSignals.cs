namespace Korrin.Session;

public sealed record ShowTextNotificationSignal(ITextNotificationViewInfo NotificationViewInfo);

public sealed record ShowRewardNotificationSignal(IRewardNotificationViewInfo NotificationViewInfo, IReadOnlyList<IContent> RewardContent);

public sealed record ShowProgressBarNotificationSignal(
    IProgressBarNotificationViewInfo NotificationViewInfo,
    int PreviousValue,
    int CurrentValue,
    int MaxValue,
    int CampaignLevelRequired
);

/// Allows the toast for the experience that was gained since the last one.
public sealed record ShowBattlePassExperienceNotificationSignal;
