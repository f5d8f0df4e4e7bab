namespace Engine.UI;

/// Where a text stands in a box that is higher than it.
public enum TextStand
{
    Middle,
    Top,
    Bottom,
}
