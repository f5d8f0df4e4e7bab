namespace Engine.UI;

/// The look of a line of text. Sizes are in units of the canvas.
public sealed record TextLook
{
    public const float Regular = 0.60f;
    public const float Bold = 0.95f;
    public const float Black = 1.30f;

    public float Size { get; init; } = 22;

    /// How many times as large the text may be while a gamepad is in use, for players on a sofa. It grows only as far as its box has room.
    public float GrowthForPad { get; init; } = 1;

    public float Growth => Current.Input.Kind == InputKind.Pad ? GrowthForPad : 1;

    /// Half the width of the pen, for capitals that are 9 high: 0.60 regular, 0.95 bold, 1.30 black.
    public float Weight { get; init; } = Regular;

    /// The slant of the letters: horizontal shift per height.
    public float Slant { get; init; }

    /// Extra space between letters, as a share of the size.
    public float Tracking { get; init; }

    /// A fixed width for every letter and space, as a share of the size, so that columns are aligned. At 0 each letter has its own width.
    /// Lines with a pitch do not wrap.
    public float Pitch { get; init; }

    public Color Color { get; init; } = Color.White;

    /// The colour at the foot of the letters, for a gradient.
    public Color? Foot { get; init; }
    public float Outline { get; init; }
    public Color OutlineColor { get; init; } = Color.Black;
    public Vector2 Shadow { get; init; }
    public Color ShadowColor { get; init; }
}
