namespace Engine.Rendering;

/// Where somebody stands, and how much room they take. What is no figure has no width.
public readonly record struct SeenBody(Vector3 Middle, float HalfWidth, float Height, bool IsHero)
{
    /// Whether it is somebody, or what somebody wears.
    public bool HasJoints { get; init; }

    /// Of a broad, stiff thing such as a board, a tent or a stage: its own box, and the way from the world into that.
    public (Bounds Box, Matrix4x4 FromWorld)? Stiff { get; init; }
}
