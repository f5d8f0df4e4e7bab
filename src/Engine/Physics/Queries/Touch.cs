namespace Engine.Physics;

/// Where a moving solid met another one.
internal readonly record struct Touch(float Distance, Vector3 Point, Vector3 Normal, bool IsInside = false);
