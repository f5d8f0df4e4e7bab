namespace Engine.UI;

/// How a widget that can be used looks right now.
public enum WidgetState
{
    Ready,
    Hovered,
    Pressed,
    Disabled,
}
