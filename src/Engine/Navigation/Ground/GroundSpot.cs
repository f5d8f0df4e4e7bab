namespace Engine.Navigation;

/// A point on baked ground, with its tile and patch.
internal readonly record struct GroundSpot(GroundTile Tile, int Patch, Vector3 Point);
