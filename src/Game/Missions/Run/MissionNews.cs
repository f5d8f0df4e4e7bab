namespace Korrin.Missions;

/// What the player hears when a mission did not work out.
internal static class MissionNews
{
    private const float ReadingTime = 3; // seconds

    public static void TellFailure(this IUiNotificationService notifications, FailMissionStageReason reason) =>
        notifications.TellFailure(reason.ToString());

    public static void TellFailure(this IUiNotificationService notifications, string what, float seconds = ReadingTime) =>
        notifications.ShowNotificationAsync("mission/Failed" + what, default, seconds).Forget();
}
