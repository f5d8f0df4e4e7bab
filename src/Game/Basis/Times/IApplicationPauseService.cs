namespace Korrin.Infrastructure;

/// Tells when the window loses and regains the player's attention.
public interface IApplicationPauseService
{
    /// True when it is paused.
    event Action<bool>? ApplicationPausedChanged;
}
