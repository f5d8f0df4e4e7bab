/*
 * Shows a failure by appending the reason's name to "mission/Failed", so PlayerDead gives
 * "mission/FailedPlayerDead" and renaming an enum member changes that string. Callers do not wait
 * for the message.
 */
namespace Korrin.Missions;

/// The messages to the player when a mission has failed.
internal static class MissionNews
{
    private const float ReadingTime = 3; // seconds

    public static void TellFailure(this IUiNotificationService notifications, FailMissionStageReason reason) =>
        notifications.TellFailure(reason.ToString());

    public static void TellFailure(
        this IUiNotificationService notifications,
        string what,
        float seconds = ReadingTime,
        CancellationToken token = default
    ) => notifications.ShowNotificationAsync("mission/Failed" + what, token, seconds).Forget();
}
