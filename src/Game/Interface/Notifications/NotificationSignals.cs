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

/// Experience that was gained meanwhile may be shown.
public sealed record ShowBattlePassExperienceNotificationSignal;
