namespace Korrin.UI;

/// What a toast tells.
public interface INotificationPayload;

public sealed record TextNotificationPayload(ITextNotificationViewInfo NotificationViewInfo) : INotificationPayload;

public sealed record RewardNotificationPayload(IRewardNotificationViewInfo NotificationViewInfo, IReadOnlyList<IContent> RewardContent)
    : INotificationPayload;

public sealed record ProgressBarNotificationPayload(
    IProgressBarNotificationViewInfo NotificationViewInfo,
    int PreviousValue,
    int CurrentValue,
    int MaxValue,
    int CampaignLevelRequired
) : INotificationPayload;

public sealed record BattlePassExperienceNotificationPayload(IReadOnlyList<BattlePassProgressSnapshot> BattlePassProgressSnapshots)
    : INotificationPayload;
