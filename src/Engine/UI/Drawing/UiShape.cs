namespace Engine.UI;

/// A slanted rectangle with round corners. Nearly everything in the interface is one.
public record struct UiShape(Rect Area, Color Fill)
{
    /// The colour at the lower edge, for a gradient.
    public Color? Foot { get; init; }
    public float Radius { get; init; }

    /// The slant around its own middle: horizontal shift per height.
    public float Slant { get; init; }

    /// The width of the outline, which lies inside the area.
    public float Outline { get; init; }
    public Color OutlineColor { get; init; }

    /// Width of a blurred edge.
    public float Soft { get; init; }

    /// The visible part of a full turn, clockwise from the top.
    public Interval Sweep { get; init; } = new(0, 1);
}
