namespace Art.Cast;

/// A solid part of a thing. Places are in metres from its grip.
public abstract record Form(Paint Color)
{
    /// The gloss: 0 is cloth, 0.35 leather, 0.9 enamel.
    public float Gloss { get; init; } = 0.35f;

    internal abstract void Add(Wardrobe thing, Vector3 grip);

    private protected Finish Finish => new(Gloss);
}

/// A solid of revolution. The outline lists radius and height along the axis, from one end to the other.
public sealed record Turned(Paint Color, IReadOnlyList<Vector2> Outline) : Form(Color)
{
    public Vector3 At { get; init; }
    public Vector3 Axis { get; init; } = Vector3.UnitZ;
    public int Sides { get; init; } = 16;

    /// The colour of a band, and where it begins and ends along the axis.
    public Paint? Band { get; init; }
    public Vector2 BandAt { get; init; }

    internal override void Add(Wardrobe thing, Vector3 grip)
    {
        var centre = grip + At;
        var axis = Vector3.Normalize(Axis);
        var pattern = new Pattern(Color);
        if (Band is { } band)
            pattern.Add(
                spot => MathF.Abs(Vector3.Dot(spot.At - centre, axis) - (BandAt.X + BandAt.Y) / 2) - (BandAt.Y - BandAt.X) / 2,
                band
            );
        thing.Add(Lathe.Turn(centre, axis, [.. Outline.Select(place => (place.X, place.Y))], Bone.Hips, Sides), pattern, Finish);
    }
}

/// A rod along a line. Half its width and thickness may change from place to place.
public sealed record Rod(Paint Color, IReadOnlyList<Vector3> Line) : Form(Color)
{
    public IReadOnlyList<float> Width { get; init; } = [0.012f];

    /// The same as the width by default.
    public IReadOnlyList<float> Thickness { get; init; } = [];
    public bool IsFlat { get; init; }
    public Vector3 Up { get; init; } = Vector3.UnitX;

    internal override void Add(Wardrobe thing, Vector3 grip) =>
        thing.Add(
            Loft.Along(
                [.. Line.Select(place => grip + place)],
                place => (At(Width, place), At(Thickness.Count > 0 ? Thickness : Width, place)),
                _ => Bone.Hips,
                Math.Max(4, Line.Count * 4),
                8,
                Up,
                flat: IsFlat
            ),
            Color,
            Finish
        );

    private static float At(IReadOnlyList<float> sizes, float place)
    {
        var at = place * (sizes.Count - 1);
        var from = Math.Min((int)at, Math.Max(0, sizes.Count - 2));
        return sizes.Count == 1 ? sizes[0] : float.Lerp(sizes[from], sizes[from + 1], at - from);
    }
}

/// A box with rounded edges.
public sealed record Box(Paint Color, Vector3 Size) : Form(Color)
{
    public Vector3 At { get; init; }

    /// The angles in degrees.
    public Vector3 Angles { get; init; }
    public float Bevel { get; init; } = 0.006f;

    internal override void Add(Wardrobe thing, Vector3 grip) =>
        thing.Add(Block.Cut(grip + At, Size, Bone.Hips, Bevel, Quaternion.Angles(Angles)), Color, Finish, 1);
}

/// Letters and digits made of rods. They are readable from the side that z points to.
public sealed record Inscription(Paint Color, string Text) : Form(Color)
{
    public Vector3 At { get; init; }
    public float Height { get; init; } = 0.3f;
    public float Width { get; init; } = 0.03f;

    /// Whether it is readable from behind instead.
    public bool IsTurned { get; init; }

    internal override void Add(Wardrobe thing, Vector3 grip)
    {
        var right = IsTurned ? 1 : -1;
        // The reader stands in front, so his right is the thing's left.
        foreach (var line in City.Script.Draw(Text, Height))
            new Rod(Color, [.. line.Select(corner => At + new Vector3(right * corner.X, corner.Y, 0))])
            {
                Gloss = Gloss,
                Width = [Width],
            }.Add(thing, grip);
    }
}
