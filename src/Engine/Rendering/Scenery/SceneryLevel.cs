namespace Engine.Rendering;

/// One level of detail. It is shown from so many metres on, measured to the nearest point of what it shows, until the next level begins.
/// The last level of everything is so plain that a slow machine may show it everywhere.
public sealed record SceneryLevel(float From, IReadOnlyList<SceneryChunk> Chunks);
