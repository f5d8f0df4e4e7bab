namespace Korrin.Infrastructure;

/// The states of a button. As flags they also select the states for which a listener is called.
[Flags]
public enum ButtonState
{
    None = 0,
    Press = 1,
    Tap = 2,
    Hold = 4,
    Release = 8,
}
