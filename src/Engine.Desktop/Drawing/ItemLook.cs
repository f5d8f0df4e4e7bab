namespace Engine.Desktop.Drawing;

/// The kind of drawing that a material's shader needs.
internal enum ItemLook
{
    Solid,
    Figure,
    Unlit,
    Glow,
    Rim,
}
