namespace Engine.UI;

/// A widget that keyboard and gamepad can use.
internal interface IFocusTarget
{
    bool CanFocus { get; }

    /// Called when the widget is pressed with key or pad.
    void Use();

    /// Takes a step for itself, as a slider does; false lets the focus move on.
    bool Step(Vector2 direction);
}
