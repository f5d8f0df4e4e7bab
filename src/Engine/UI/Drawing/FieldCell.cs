namespace Engine.UI;

/// The place of a drawing in a field sheet. Min and Size are in its own grid and include a margin; the others are in texels.
public readonly record struct FieldCell(Vector2 Min, Vector2 Size, Vector2 TextureMin, Vector2 TextureSize)
{
    /// The margin, in grid units. A pen with its outline must stay within it, or the cell's edge becomes visible.
    public const float Margin = 2.8f;

    public float TexelsPerUnit => TextureSize.Y / Size.Y;
}
