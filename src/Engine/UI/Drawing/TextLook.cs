namespace Engine.UI;

/// How a line of text is drawn. Sizes in units of the canvas.
public sealed record TextLook
{
    public const float Regular = 0.60f;
    public const float Bold = 0.95f;
    public const float Black = 1.30f;

    public float Size { get; init; } = 22;

    /// Half the width of the pen, where a capital is 9 high: 0.60 regular, 0.95 bold, 1.30 black.
    public float Weight { get; init; } = Regular;

    /// How much letters lean: horizontal shift per height.
    public float Slant { get; init; }

    /// Extra space between letters, in parts of the size.
    public float Tracking { get; init; }

    /// The room of every letter and space, in parts of the size, so that columns stand under each other; at 0 each takes as much as it
    /// needs. Lines with a pitch do not wrap.
    public float Pitch { get; init; }

    public Color Color { get; init; } = Color.White;

    /// The colour at the foot of the letters, if they blend.
    public Color? Foot { get; init; }
    public float Outline { get; init; }
    public Color OutlineColor { get; init; } = Color.Black;
    public Vector2 Shadow { get; init; }
    public Color ShadowColor { get; init; }
}
