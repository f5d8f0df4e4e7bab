namespace Engine.Rendering;

/// Where somebody stands, and how much room they take. What is no figure has no width.
public readonly record struct SeenBody(Vector3 Middle, float HalfWidth, float Height, bool IsHero)
{
    /// Of a broad, stiff thing such as a board or an awning: its own box, and the way from the world into that.
    public (Bounds Box, Matrix4x4 FromWorld)? Slab { get; init; }

    /// Whether it is too long and flat to be taken for a body, as a stage or its curtain.
    public bool IsOnlySlab { get; init; }
}
