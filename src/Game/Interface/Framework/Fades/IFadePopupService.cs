namespace Korrin.UI;

/// Darkens the whole screen and lights it again. Minimal durations are seconds of game time: they do not pass while the game is paused.
public interface IFadePopupService
{
    /// True from the beginning of the fade to dark until the screen is light again.
    bool IsShown { get; }

    /// Shows the darkness as the main window. The task completes when the screen is dark.
    Task ShowAsync();
    Task ShowAsync(float minimalDuration);

    /// Cancelling ends the delay, not the fade.
    Task ShowWithDelayAsync(float delay, float minimalDuration, CancellationToken cancellationToken = default);

    /// The task completes when the popup is hidden.
    Task HideAsync(float minimalDuration = 0);
    Task HideWithDelayAsync(float delay, float minimalDuration, CancellationToken cancellationToken = default);

    /// Begins to fade out; a second call closes the popup at once.
    void HideImmediately();

    /// Darkens the screen, runs the change that the player should not see, and begins to light the screen again, also after an exception.
    async Task HideBehindAsync(float seconds, Func<Task> change)
    {
        try
        {
            await ShowAsync(seconds);
            await change();
        }
        finally
        {
            HideAsync(seconds).Forget();
        }
    }

    /// Darkens the screen for a scene of this mission, or ends that. The screen stays dark while any mission wants it so, whichever
    /// other fade ends meanwhile. The task is done when the screen is dark or light.
    Task SetMissionDarkAsync(bool isDark, float minimalDuration, object mission);

    /// Shows or hides the darkness, depending on the first argument.
    Task SetActiveAsync(bool isDark, float minimalDuration) => isDark ? ShowAsync(minimalDuration) : HideAsync(minimalDuration);
}
