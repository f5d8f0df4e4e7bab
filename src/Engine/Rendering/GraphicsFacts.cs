namespace Engine.Rendering;

/// What draws the pictures. Unknown numbers are -1.
public sealed record GraphicsFacts(string Name, string Api, int ShaderLevel)
{
    public int Memory { get; init; } = -1;

    /// Whether the processor draws, for want of a graphics card.
    public bool IsSoftware { get; init; }
}
