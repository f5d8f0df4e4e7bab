namespace Engine.Rendering;

/// How a corner of a figure is lit: how open to the sky it is, its gloss, the width of its outline (127 is usual), and whether its faces
/// stay flat.
public readonly record struct CornerShade(byte Open, byte Gloss, byte Outline, byte Facets)
{
    public static CornerShade Usual => new(255, 0, 127, 0);
}
