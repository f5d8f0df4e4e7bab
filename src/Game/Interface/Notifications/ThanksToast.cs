namespace Korrin.UI;

/// A toast that names the reason for cash, while the cash flies to its counter.
internal static class ThanksToast
{
    public static ShowRewardNotificationSignal For(LocalizationId title, string icon, IReadOnlyList<IContent> reward) =>
        new(
            new RewardNotificationConfig
            {
                MainColor = Theme.Amber,
                TextColor = Theme.Paper,
                MissionIconId = new(icon),
                NotificationLocalizationId = title,
            },
            reward
        );
}
