namespace Engine.UI;

/// The vertical alignment of a text in a higher box.
public enum TextStand
{
    Middle,
    Top,
    Bottom,
}
