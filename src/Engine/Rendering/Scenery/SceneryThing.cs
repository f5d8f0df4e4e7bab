namespace Engine.Rendering;

/// Something of which many equal copies stand about, the finest level first. Each level is one chunk.
public sealed record SceneryThing(IReadOnlyList<SceneryLevel> Levels, IReadOnlyList<SceneryCopy> Copies)
{
    /// What others know it by who make more copies that move.
    public string Name { get; init; } = "";

    /// Of one copy at the origin.
    public required Bounds Bounds { get; init; }

    /// Only for the finest pictures.
    public bool IsFine { get; init; }

    /// Not drawn beyond so many metres.
    public required float Range { get; init; }
}
