namespace Art.Cast;

/// Brow, eyes and mouth, drawn on the front of the head.
public sealed record Face
{
    public Paint Iris { get; init; } = 0x4A6B7A;
    public Paint Brow { get; init; } = 0x2E211C;
    public Paint Lips { get; init; } = 0x9C5548;
    public Paint Ink { get; init; } = 0x241A22;

    /// The size of the eyes: 1 is a man's; larger looks younger.
    public float EyeSize { get; init; } = 1;
    public float Lashes { get; init; }
    public float BrowWeight { get; init; } = 1;

    /// The slope of the brows in degrees; positive looks stern.
    public float Frown { get; init; } = 8;

    /// Metres by which the corners of the mouth are raised.
    public float Smile { get; init; } = 0.001f;
    public float FullLips { get; init; }

    /// How deep the lines of the face are: 0 is smooth, 1 that of a very old person.
    public float Age { get; init; }

    /// How rosy the cheeks are.
    public float Blush { get; init; }

    /// The drawn size of the eyes. It is larger than life, so that they are visible from six metres.
    private float Eyes => EyeSize * 1.28f;
    private const float EyeHeight = 1.7555f;
    private const float EyeAside = 0.0315f;

    public Pattern Draw(Pattern skin)
    {
        Region front = spot => spot.Part == BodyPart.Head && spot.Normal.Z > -0.1f && spot.At.Z > 0.03f ? -1 : 1;
        if (Blush > 0)
            skin.Add(
                front.And(Flat(p => Vector2.Distance(p, new(0.045f, 1.722f)) - 0.006f)),
                Paint.Mix(Lips, 0xFF8A70, 0.5f),
                0.030f / Blush
            );
        if (Age > 0)
            skin.Add(front.And(Flat(Creases)), Paint.Mix(Lips, Brow, 0.2f), 0.0022f);
        skin.Add(front.And(Flat(Eye(0.0035f))), new Paint(new Vector3(0.35f, 0.16f, 0.14f)), 0.010f);
        skin.Add(front.And(Flat(Eye(0))), 0xF4EEE6);
        skin.Add(front.And(Flat(Eye(0))).And(Flat(p => Vector2.Distance(p, Pupil) - 0.0058f * Eyes)), Iris);
        skin.Add(front.And(Flat(Eye(0))).And(Flat(p => Vector2.Distance(p, Pupil) - 0.0028f * Eyes)), Ink);
        skin.Add(front.And(Flat(p => Vector2.Distance(p, Pupil + new Vector2(0.0018f, 0.0022f)) - 0.0012f * Eyes)), 0xFFFFFF);
        skin.Add(front.And(Flat(UpperLid)), Ink);
        skin.Add(front.And(Flat(BrowStroke)), Brow);
        if (FullLips > 0)
            skin.Add(front.And(Flat(LipShape)), Lips, 0.002f);
        else
            skin.Add(front.And(Flat(p => Stroke(p, new Vector2(0, 1.6815f), new Vector2(0.009f, 1.682f), 0.0016f, 0.0006f))), Lips, 0.003f);
        skin.Add(front.And(Flat(MouthLine)), Ink);
        return skin;
    }

    private static Vector2 Pupil => new(EyeAside - 0.0005f, EyeHeight + 0.0006f);

    /// Draws a shape on both halves of the face: x is the distance from the middle.
    private static Region Flat(Func<Vector2, float> shape) => spot => shape(new Vector2(MathF.Abs(spot.At.X), spot.At.Y));

    /// The shape of an eye: an almond between two arcs, with the outer corner a little higher.
    private Func<Vector2, float> Eye(float grow) =>
        point =>
        {
            var (x, y) = Local(point);
            var half = 0.0138f * MathF.Sqrt(Eyes);
            var across = Math.Clamp(x / half, -1, 1);
            var top = UpperArc(across);
            var bottom = -0.0046f * Eyes * (1 - across * across);
            return MathF.Max(MathF.Max(y - top, bottom - y), MathF.Abs(x) - half) - grow;
        };

    private (float X, float Y) Local(Vector2 point)
    {
        var x = point.X - EyeAside;
        return (x, point.Y - EyeHeight - x * 0.12f);
    }

    private float UpperArc(float across) => 0.0066f * Eyes * (1 - MathF.Pow(MathF.Abs(across + 0.12f) / 1.12f, 2.4f));

    private float UpperLid(Vector2 point)
    {
        var (x, y) = Local(point);
        var half = (0.0145f + 0.002f * Lashes) * MathF.Sqrt(Eyes);
        var across = Math.Clamp(x / half, -1, 1);
        var weight = (0.0011f + 0.0005f * Lashes) * (1.2f + 0.6f * across);
        return MathF.Max(MathF.Abs(y - UpperArc(across) - 0.0004f) - weight, MathF.Abs(x) - half);
    }

    private float BrowStroke(Vector2 point)
    {
        var slope = MathF.Tan(Frown * MathF.PI / 180);
        var inner = new Vector2(0.0135f, 1.7765f - 0.010f * slope);
        var peak = new Vector2(0.036f, 1.7810f + 0.012f * slope);
        var outer = new Vector2(0.0485f, 1.7755f + 0.014f * slope);
        return MathF.Min(
            Stroke(point, inner, peak, 0.0030f * BrowWeight, 0.0024f * BrowWeight),
            Stroke(point, peak, outer, 0.0024f * BrowWeight, 0.0008f)
        );
    }

    /// The lines of age: from the nose to the mouth, below and beside the eyes, across the forehead.
    private float Creases(Vector2 point)
    {
        var width = 0.0007f * Age;
        var nearest = Stroke(point, new(0.0165f, 1.7120f), new(0.0290f, 1.6900f), width * 1.6f, width * 0.6f);
        nearest = MathF.Min(nearest, Stroke(point, new(0.0210f, 1.7425f), new(0.0390f, 1.7415f), width * 0.8f, width));
        nearest = MathF.Min(nearest, Stroke(point, new(0.0500f, 1.7570f), new(0.0580f, 1.7620f), width, 0));
        nearest = MathF.Min(nearest, Stroke(point, new(0.0500f, 1.7550f), new(0.0590f, 1.7530f), width, 0));
        return MathF.Min(nearest, Stroke(point, new(0, 1.7970f), new(0.0300f, 1.7990f), width, 0));
    }

    private float MouthLine(Vector2 point)
    {
        var corner = new Vector2(0.0215f, 1.6895f + Smile);
        return MathF.Min(
            Stroke(point, new Vector2(0, 1.6890f), new Vector2(0.011f, 1.6890f + Smile * 0.2f), 0.0010f, 0.0009f),
            Stroke(point, new Vector2(0.011f, 1.6890f + Smile * 0.2f), corner, 0.0009f, 0.0011f)
        );
    }

    private float LipShape(Vector2 point)
    {
        var half = 0.0195f;
        var across = Math.Clamp(point.X / half, 0, 1);
        var thick = 0.0055f * FullLips * (1 - across * across);
        var dip = 0.0012f * MathF.Max(0, 1 - point.X / 0.005f);
        var middle = 1.6890f + Smile * across * across;
        return MathF.Max(MathF.Max(point.Y - middle - thick * 0.8f + dip, middle - thick - point.Y), point.X - half);
    }

    /// A pen stroke whose radius changes from one end to the other.
    private static float Stroke(Vector2 point, Vector2 from, Vector2 to, float fromRadius, float toRadius)
    {
        var line = to - from;
        var along = Math.Clamp(Vector2.Dot(point - from, line) / line.LengthSquared(), 0, 1);
        return Vector2.Distance(point, from + line * along) - float.Lerp(fromRadius, toRadius, along);
    }
}
