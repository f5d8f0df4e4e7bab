namespace Engine.Input;

/// What the player holds in the hands.
public enum InputKind
{
    KeyboardAndMouse,
    Pad,

    /// Nothing: fingers touch the screen.
    Touch,
}
