namespace Engine.Rendering;

/// The patterns of floors and walls: square pictures that repeat, four bytes a pixel, with a power of two on each side. The third part of a
/// ground face's surface names its pattern. The pattern tints the face's colour: 204 leaves it unchanged.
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

    /// Releases the pictures once a graphics card has them.
    public void Release() => Pictures = [];
}
