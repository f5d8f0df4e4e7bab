namespace Korrin.Infrastructure;

/// Raised when the window loses or regains the focus.
public interface IApplicationPauseService
{
    /// True when the game is paused.
    event Action<bool>? ApplicationPausedChanged;
}
