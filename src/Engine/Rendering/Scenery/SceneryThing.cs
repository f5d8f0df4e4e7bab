namespace Engine.Rendering;

/// Something of which many equal copies stand about, the finest level first. Each level is one chunk.
public sealed record SceneryThing(IReadOnlyList<SceneryLevel> Levels, IReadOnlyList<SceneryCopy> Copies)
{
    /// The name by which others know it who make more copies that move.
    public string Name { get; init; } = "";

    /// The box around one copy at the origin.
    public required Bounds Bounds { get; init; }

    /// Whether only the finest pictures show it.
    public bool IsFine { get; init; }

    /// Whether it is stairs, with their foot ahead: they stay under whoever walks on them.
    public bool IsStairs { get; init; }

    /// Whether it is as solid as it looks, like a tank, and has no trunk.
    public bool IsSolid { get; init; }

    /// Metres beyond which it is not drawn.
    public required float Range { get; init; }
}
