namespace Korrin.Infrastructure;

/// What a button does. A set of them says which are welcome.
[Flags]
public enum ButtonState
{
    None = 0,
    Press = 1,
    Tap = 2,
    Hold = 4,
    Release = 8,
}
