namespace Engine.Rendering;

/// Facts about the graphics card or its replacement. Unknown numbers are -1.
public sealed record GraphicsFacts(string Name, string Api, int ShaderLevel)
{
    public int Memory { get; init; } = -1;

    /// Whether the processor draws, because there is no graphics card.
    public bool IsSoftware { get; init; }
}
