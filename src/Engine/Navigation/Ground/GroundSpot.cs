namespace Engine.Navigation;

/// A point on baked ground, and on which patch it lies.
internal readonly record struct GroundSpot(GroundTile Tile, int Patch, Vector3 Point);
