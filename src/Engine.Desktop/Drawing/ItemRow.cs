namespace Engine.Desktop.Drawing;

/// What one item's surface is like.
internal struct ItemRow
{
    public Vector4 Color;
    public Vector3 Glow;
    public float Opacity;
    public float Gloss;
    public float Gray;
    public float Dissolve;
    public float Outline;
    public float Rim;
    public Texture? Texture;
}
