namespace Engine.Rendering;

/// Where somebody stands, and how much room they take. What is no figure has no width.
public readonly record struct SeenBody(Vector3 Middle, float HalfWidth, float Height, bool IsHero)
{
    /// Of a long, flat thing such as a stage or its curtain: its own box, and the way from the world into that.
    public (Bounds Box, Matrix4x4 FromWorld)? Slab { get; init; }
}
