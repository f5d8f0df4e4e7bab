namespace Engine.Desktop.Drawing;

/// What one item's surface is like.
internal struct ItemRow
{
    public Vector4 Color;
    public Vector3 Glow;
    public float Opacity, Gloss, Gray, Dissolve, Outline, Rim;
    public Texture? Texture;
}
