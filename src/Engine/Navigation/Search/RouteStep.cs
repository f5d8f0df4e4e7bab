namespace Engine.Navigation;

/// A patch on a route, and the two ends of the gate into it.
internal readonly record struct RouteStep(GroundTile Tile, int Patch, Vector2 Left, Vector2 Right);
