namespace Engine.Rendering;

/// A thing with many equal copies. The finest level comes first. Each level is one chunk.
public sealed record SceneryThing(IReadOnlyList<SceneryLevel> Levels, IReadOnlyList<SceneryCopy> Copies)
{
    /// The name under which further, moving copies refer to it.
    public string Name { get; init; } = "";

    /// The box around one copy at the origin.
    public required Bounds Bounds { get; init; }

    /// Whether only the finest quality shows it.
    public bool IsFine { get; init; }

    /// Whether it is stairs, with their foot ahead. They are not removed under somebody who walks on them.
    public bool IsStairs { get; init; }

    /// Whether it fills its box, like a tank, and has no trunk.
    public bool IsSolid { get; init; }

    /// Metres beyond which it is not drawn.
    public required float Range { get; init; }
}
