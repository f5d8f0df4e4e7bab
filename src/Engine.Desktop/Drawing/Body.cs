namespace Engine.Desktop.Drawing;

/// Where somebody stands, and how much room they take. What is no figure has no width.
internal readonly record struct Body(Vector3 Middle, float HalfWidth, float Height, bool IsHero);
