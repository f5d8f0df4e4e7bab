namespace Engine.Rendering;

/// The corners of all flat things in a picture, four for each.
public sealed class FlatList
{
    private FlatCorner[] _corners = new FlatCorner[1024];

    public int Count { get; private set; }
    public ReadOnlySpan<FlatCorner> All => _corners.AsSpan(0, Count);

    public void Clear() => Count = 0;

    public void Add(ReadOnlySpan<FlatCorner> corners)
    {
        if (Count + corners.Length > _corners.Length)
            Array.Resize(ref _corners, Math.Max(_corners.Length * 2, Count + corners.Length));
        corners.CopyTo(_corners.AsSpan(Count));
        Count += corners.Length;
    }

    /// Adds four corners: lower left, upper left, upper right, lower right.
    public Span<FlatCorner> AddFour()
    {
        if (Count + 4 > _corners.Length)
            Array.Resize(ref _corners, _corners.Length * 2);
        Count += 4;
        return _corners.AsSpan(Count - 4, 4);
    }

    /// Adds something that faces the eye, rotated by radians.
    public void AddSpark(Vector3 middle, Vector2 size, float turn, Color color, Rect uv)
    {
        var four = AddFour();
        var (sin, cos) = MathF.SinCos(turn);
        for (var i = 0; i < 4; i++)
        {
            var x = i >= 2 ? 0.5f : -0.5f;
            var y = i is 1 or 2 ? 0.5f : -0.5f;
            var wide = x * size.X;
            var high = y * size.Y;
            four[i] = new()
            {
                Position = middle,
                Aside = new(wide * cos - high * sin, wide * sin + high * cos),
                Uv = new(x < 0 ? uv.Min.X : uv.Max.X, y < 0 ? uv.Min.Y : uv.Max.Y),
                Color = new(color.R, color.G, color.B, color.A),
            };
        }
    }

    /// Adds one piece of a band. The directions are those of the band at its two ends, so that neighbours meet.
    public void AddStretch(BandEnd from, BandEnd to)
    {
        var four = AddFour();
        four[0] = Corner(from, -1);
        four[1] = Corner(to, -1);
        four[2] = Corner(to, 1);
        four[3] = Corner(from, 1);

        static FlatCorner Corner(BandEnd end, float side) =>
            new()
            {
                Position = end.Position,
                Along = end.Along,
                Aside = new(side * end.Width / 2, 0),
                Uv = new(side / 2 + 0.5f, end.Share),
                Color = end.Color,
            };
    }

    /// Adds a band through points, one after another.
    public void AddBand(ReadOnlySpan<Vector3> points, float width, Curve? shape, Gradient? colors)
    {
        if (points.Length < 2)
            return;
        var last = End(points, 0);
        for (var i = 1; i < points.Length; i++)
        {
            var next = End(points, i);
            AddStretch(last, next);
            last = next;
        }

        BandEnd End(ReadOnlySpan<Vector3> points, int i)
        {
            var share = i / (points.Length - 1f);
            var along = points[Math.Min(i + 1, points.Length - 1)] - points[Math.Max(i - 1, 0)];
            var color = colors?.At(share) ?? Color.White;
            return new(points[i], along, width * (shape?.At(share) ?? 1), share, new(color.R, color.G, color.B, color.A));
        }
    }
}
