namespace Engine.Rendering;

/// A part of the city that is drawn as a whole, with its levels of detail, the finest first.
public sealed record SceneryCell(Bounds Bounds, IReadOnlyList<SceneryLevel> Levels);
