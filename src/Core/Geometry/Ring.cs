namespace Utility;

/// All between two distances from a point.
public readonly record struct Ring(Vector3 Center, Vector2 Radius);
