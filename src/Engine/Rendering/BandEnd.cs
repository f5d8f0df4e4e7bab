namespace Engine.Rendering;

/// One end of a piece of a band. `Share` is its place in the whole length, from 0 to 1.
public readonly record struct BandEnd(Vector3 Position, Vector3 Along, float Width, float Share, Vector4 Color);
