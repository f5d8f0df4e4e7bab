namespace Korrin.UI;

/// Says what the cash was for, while it flies to the counter.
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
