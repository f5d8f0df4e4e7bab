namespace Engine.UI;

/// The kind of a quad. The shader uses the same numbers. Each comment lists what the vertex's fields mean.
public enum UiKind
{
    /// A letter. Place: texel. Form: half the pen's width, texels per unit. More: softness.
    Letter,

    /// A box or a ring. Place: from the middle, half the size. Form: radius, outline, slant. More: sweep from and to, softness.
    Shape,

    /// Printer's dots. Place as for a shape. Form: radius, distance of the dots, slant. More: direction, first and last size.
    Dots,

    /// Diagonal stripes. Place as for a shape. Form: radius, distance of the stripes, slant.
    Stripes,

    /// A texture. Place as for a shape. Form: radius, hidden share of a turn, slant. More: the shown part of the texture.
    Picture,

    /// An area between corners. Place: cover.
    Polygon,

    /// A line. Place: across, half the width.
    Line,

    /// Triangles with a texture. Place: place in the texture, cover.
    Mesh,
}
