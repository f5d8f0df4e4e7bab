namespace Engine.Rendering;

/// Something of which many equal copies stand about, the finest level first. Each level is one chunk.
public sealed record SceneryThing(IReadOnlyList<SceneryLevel> Levels, IReadOnlyList<SceneryCopy> Copies)
{
    /// Not drawn beyond so many metres.
    public required float Range { get; init; }
}
