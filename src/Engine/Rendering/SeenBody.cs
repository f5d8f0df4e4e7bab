namespace Engine.Rendering;

/// The place and size of a figure. Anything else has a width of 0.
public readonly record struct SeenBody(Vector3 Middle, float HalfWidth, float Height, bool IsHero)
{
    /// Whether it is a figure, or worn by one.
    public bool HasJoints { get; init; }

    /// For a broad, stiff thing such as a board, tent or stage: its own box, and the matrix from the world into it.
    public (Bounds Box, Matrix4x4 FromWorld)? Stiff { get; init; }
}
