namespace Engine.Rendering;

/// A part of the city that is drawn as a whole, the finest level first.
public sealed record SceneryCell(Bounds Bounds, IReadOnlyList<SceneryLevel> Levels);
