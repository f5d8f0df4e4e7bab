namespace Engine.Desktop.Drawing;

/// The surface values of one item.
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
