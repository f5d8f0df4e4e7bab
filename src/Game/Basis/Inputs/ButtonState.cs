namespace Korrin.Infrastructure;

/// The states of a button. A set of them says which ones a listener wants to hear of.
[Flags]
public enum ButtonState
{
    None = 0,
    Press = 1,
    Tap = 2,
    Hold = 4,
    Release = 8,
}
