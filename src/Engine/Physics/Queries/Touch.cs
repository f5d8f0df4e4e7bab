namespace Engine.Physics;

/// The place where a moving solid hit another one.
internal readonly record struct Touch(float Distance, Vector3 Point, Vector3 Normal, bool IsInside = false);
