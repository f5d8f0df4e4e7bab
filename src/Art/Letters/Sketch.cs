namespace Art.Letters;

/// Lines of one letter or icon, flattened, in grid units with y up.
internal sealed class Sketch
{
    public List<PenPoint[]> Lines { get; } = [];

    /// Closed outlines whose inside is painted.
    public List<PenPoint[]> Areas { get; } = [];

    public IEnumerable<PenPoint> Points => Lines.Concat(Areas).SelectMany(line => line);

    public Vector2 Min => Points.Aggregate(new Vector2(float.MaxValue), (min, point) => Vector2.Min(min, point.Position));

    public Vector2 Max => Points.Aggregate(new Vector2(float.MinValue), (max, point) => Vector2.Max(max, point.Position));

    public Sketch With(Sketch other, Vector2 offset)
    {
        var joined = new Sketch();
        joined.Lines.AddRange(Lines);
        joined.Lines.AddRange(other.Lines.Select(line => Move(line, offset)));
        joined.Areas.AddRange(Areas);
        joined.Areas.AddRange(other.Areas.Select(line => Move(line, offset)));
        return joined;
    }

    private static PenPoint[] Move(PenPoint[] line, Vector2 offset) =>
        [.. line.Select(point => point with { Position = point.Position + offset })];
}
