/*
 * Turns focus changes of the app into pause events with the value reversed, so losing focus raises
 * true, between Initialize and Dispose.
 */
namespace Korrin.Infrastructure;

public sealed class ApplicationPauseService : IApplicationPauseService, IInitialize, IDisposable
{
    public event Action<bool>? ApplicationPausedChanged;

    public void Initialize() => App.FocusChanged += OnFocusChanged;

    public void Dispose() => App.FocusChanged -= OnFocusChanged;

    private void OnFocusChanged(bool hasFocus) => ApplicationPausedChanged?.Invoke(!hasFocus);
}
