namespace Korrin.UI;

/// The content of a toast.
public interface INotificationPayload
{
    /// Joins this and later news into one toast; null if each needs its own.
    INotificationPayload? Join(INotificationPayload later) => null;
}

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
    : INotificationPayload
{
    public INotificationPayload? Join(INotificationPayload later) =>
        later is BattlePassExperienceNotificationPayload more
            ? new BattlePassExperienceNotificationPayload([.. BattlePassProgressSnapshots, .. more.BattlePassProgressSnapshots])
            : null;
}
