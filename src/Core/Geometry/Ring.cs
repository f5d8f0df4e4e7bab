namespace Utility;

/// All points between two distances from a centre.
public readonly record struct Ring(Vector3 Center, Vector2 Radius);
