namespace Korrin.Infrastructure;

/// Tells when the window loses and regains the player's attention.
public interface IApplicationPauseService
{
    /// Told with true when the game is paused.
    event Action<bool>? ApplicationPausedChanged;
}
