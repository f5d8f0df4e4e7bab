namespace Engine.Rendering;

/// What floors and walls are laid with: square pictures that repeat, four bytes a pixel, with a power of two on each side. A face of
/// ground names its own in the third part of its surface. They tint its colour: 204 leaves it as it is.
public sealed record SceneryPatterns(int Size, uint[][] Pictures)
{
    public uint[][] Pictures { get; private set; } = Pictures;

    /// Patterns that change nothing.
    public static SceneryPatterns None() =>
        new(
            2,
            [
                [0xffcccccc, 0xffcccccc, 0xffcccccc, 0xffcccccc],
            ]
        );

    /// Lets go of them, once a graphics card has them.
    public void Release() => Pictures = [];
}
