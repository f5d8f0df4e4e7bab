namespace Engine.Rendering;

/// Flat things with one material: runs of four corners in the frame's list.
public readonly record struct FlatShape(Material Material, Texture? Texture, int First, int Count, Vector3 Middle)
{
    public ShaderValues? Overrides { get; init; }
    public Layer Layer { get; init; }
    public Transform? Owner { get; init; }
}
