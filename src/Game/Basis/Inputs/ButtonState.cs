namespace Korrin.Infrastructure;

/// The states of a button. As flags they also select the states for which a listener is called.
[Flags]
public enum ButtonState
{
    None = 0,
    Press = 1,

    /// Released before it counted as held. Release follows at once.
    Tap = 2,

    /// Pressed for longer than `PlayerInputSettings.HoldDelay`. Listeners are called again and again.
    Hold = 4,
    Release = 8,
}
