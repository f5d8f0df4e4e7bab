namespace Engine.Input;

/// The kind of input device that the player uses.
public enum InputKind
{
    KeyboardAndMouse,
    Pad,

    /// No device: the player touches the screen.
    Touch,
}
