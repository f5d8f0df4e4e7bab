namespace Engine.Rendering;

/// A square map of the ground seen from above: four half-precision numbers per texel, rows from south to north.
public sealed record SceneryMap(int Size, Half[] Texels);
