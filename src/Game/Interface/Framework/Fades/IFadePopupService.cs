namespace Korrin.UI;

/// Darkens the whole screen and lights it again. Shortest times are seconds of the game: while it stands still they do not pass.
public interface IFadePopupService
{
    /// From when it begins to grow dark until it is light again.
    bool IsShown { get; }

    /// Shows the darkness as the main window. The task is done when it is dark.
    Task ShowAsync();
    Task ShowAsync(float minimalDuration);

    /// Cancelling ends the delay, not the fade.
    Task ShowWithDelayAsync(float delay, float minimalDuration, CancellationToken cancellationToken = default);

    /// The task is done when the popup is gone.
    Task HideAsync(float minimalDuration = 0);
    Task HideWithDelayAsync(float delay, float minimalDuration, CancellationToken cancellationToken = default);

    /// Begins to fade out; a second call ends that too.
    void HideImmediately();

    /// Darkens the screen, does what nobody is to see, and begins to light it again, whatever went wrong.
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

    /// Darkens or lights the screen, as missions, things and people ask for it.
    Task SetActiveAsync(bool isDark, float minimalDuration) => isDark ? ShowAsync(minimalDuration) : HideAsync(minimalDuration);
}
