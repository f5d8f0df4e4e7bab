namespace Engine.Rendering;

/// One level of detail. It is shown from the distance `From` in metres, measured to its nearest point, until the next level begins. The
/// last level is always so plain that a slow machine can show it everywhere.
public sealed record SceneryLevel(float From, IReadOnlyList<SceneryChunk> Chunks);
