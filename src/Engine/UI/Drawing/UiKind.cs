namespace Engine.UI;

/// What a quad shows. The same numbers stand in the shader.
public enum UiKind
{
    /// Place: texel. Form: nib, texels for each unit. More: softness.
    Letter,

    /// Place: from the middle, half the size. Form: radius, outline, slant. More: sweep from and to, softness.
    Shape,

    /// Place as for a shape. Form: radius, distance of the dots, slant. More: direction, first and last size.
    Dots,

    /// Place as for a shape. Form: radius, distance of the stripes, slant.
    Stripes,

    /// Place as for a shape. Form: radius, hidden share of a turn, slant. More: the shown part of the texture.
    Picture,

    /// Place: cover.
    Polygon,

    /// Place: across, half the width.
    Line,

    /// Place: place in the texture, cover.
    Mesh,
}
