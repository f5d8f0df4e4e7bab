namespace Engine.Desktop.Drawing;

/// What a material's shader means to the drawing.
internal enum ItemLook
{
    Solid,
    Figure,
    Unlit,
    Glow,
    Rim,
}
