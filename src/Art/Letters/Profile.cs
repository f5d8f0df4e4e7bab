namespace Art.Letters;

/// How far a letter extends to the left and right at each height. Used for the distance to its neighbours.
internal sealed class Profile
{
    public const int Bands = 28;

    private const float Lowest = -3.5f;
    private const float BandHeight = 0.5f;
    private const float FigureWidth = 5.2f;

    public float[] Left { get; } = new float[Bands];
    public float[] Right { get; } = new float[Bands];
    public float MinX { get; }
    public float MaxX { get; }

    private Profile(float minX, float maxX)
    {
        MinX = minX;
        MaxX = maxX;
        Array.Fill(Left, float.PositiveInfinity);
        Array.Fill(Right, float.NegativeInfinity);
    }

    public static int BandAt(float height) => Math.Clamp((int)((height - Lowest) / BandHeight), 0, Bands - 1);

    public static Profile Of(Sketch sketch)
    {
        var profile = new Profile(sketch.Min.X, sketch.Max.X);
        foreach (var line in sketch.Lines)
        {
            for (var i = 1; i < line.Length; i++)
            {
                profile.Sweep(line[i - 1].Position, line[i].Position);
            }
        }

        return profile;
    }

    /// The profile of a digit. All digits have the same full box, so that the text does not move when numbers change.
    public static Profile OfFigure(Sketch sketch)
    {
        var middle = (sketch.Min.X + sketch.Max.X) / 2;
        var profile = new Profile(middle - FigureWidth / 2, middle + FigureWidth / 2);
        for (var band = BandAt(0); band <= BandAt(9); band++)
        {
            profile.Left[band] = profile.MinX;
            profile.Right[band] = profile.MaxX;
        }

        return profile;
    }

    private void Sweep(Vector2 from, Vector2 to)
    {
        var steps = 1 + (int)(Vector2.Distance(from, to) / 0.25f);
        for (var step = 0; step <= steps; step++)
        {
            var point = Vector2.Lerp(from, to, step / (float)steps);
            for (var band = BandAt(point.Y - BandHeight); band <= BandAt(point.Y + BandHeight); band++)
            {
                Left[band] = MathF.Min(Left[band], point.X);
                Right[band] = MathF.Max(Right[band], point.X);
            }
        }
    }
}
