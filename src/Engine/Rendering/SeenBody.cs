namespace Engine.Rendering;

/// Where somebody stands, and how much room they take. What is no figure has no width.
public readonly record struct SeenBody(Vector3 Middle, float HalfWidth, float Height, bool IsHero);
