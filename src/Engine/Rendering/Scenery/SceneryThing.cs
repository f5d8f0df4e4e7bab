namespace Engine.Rendering;

/// Something of which many equal copies stand about, with a simple shape that stands in for it from afar.
public sealed record SceneryThing(SceneryChunk Mesh, SceneryChunk? Simple, IReadOnlyList<SceneryCopy> Copies)
{
    /// Not drawn beyond so many metres.
    public required float Range { get; init; }
    /// The simple shape is shown from here on, in metres.
    public required float SimpleFrom { get; init; }
}
