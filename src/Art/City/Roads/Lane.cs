namespace Art.City;

/// The path of cars along a road, or from one road to the next.
public sealed class Lane(Vector2 from, Vector2 to, Vector2 bend)
{
    /// The lane's index among all lanes.
    public int Index { get; internal set; }

    /// In metres.
    public float Length { get; } = (Vector2.Distance(from, to) + Vector2.Distance(from, bend) + Vector2.Distance(bend, to)) / 2;

    /// The lanes that cars may take at its end.
    public IReadOnlyList<Lane> Next { get; internal set; } = [];

    /// Further lanes over the crossing at its end, for the player's car, which need not follow the traffic's rules.
    public IReadOnlyList<Lane> Detours { get; internal set; } = [];

    /// Other lanes over a crossing that end in the same lane.
    public IReadOnlyList<Lane> Rivals { get; internal set; } = [];

    /// Whether it leads over a crossing.
    public bool IsTurn { get; init; }
    public bool IsBent { get; } = Vector2.Dot(Vector2.Normalize(bend - from), Vector2.Normalize(to - bend)) < 0.9f;

    /// The crossing that the lane leads over or ends at, and whether it has traffic lights.
    public Crossing Crossing { get; init; }
    public bool HasLights { get; internal set; }
    public bool IsAvenue { get; init; }

    /// The place so many metres from the start. The heading is in radians, clockwise from north.
    public (Vector2 At, float Heading) At(float metres)
    {
        var way = Vector2.Lerp(bend - from, to - bend, Math.Clamp(metres / Length, 0, 1));
        return (PointAt(metres), MathF.Atan2(way.X, way.Y));
    }

    public Vector2 PointAt(float metres)
    {
        var t = Math.Clamp(metres / Length, 0, 1);
        return Vector2.Lerp(Vector2.Lerp(from, bend, t), Vector2.Lerp(bend, to, t), t);
    }

    internal Vector2 Start => from;
    internal Vector2 End => to;
    internal Vector2 Way => Vector2.Normalize(to - from);
}
