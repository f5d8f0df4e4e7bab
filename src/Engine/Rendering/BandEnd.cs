namespace Engine.Rendering;

/// One end of a stretch of a band; its share of the whole length runs from 0 to 1.
public readonly record struct BandEnd(Vector3 Position, Vector3 Along, float Width, float Share, Vector4 Color);
