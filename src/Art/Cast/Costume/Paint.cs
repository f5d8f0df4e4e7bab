using System.Globalization;

namespace Art.Cast;

/// A spot of skin or cloth that a pattern colours: on the standard build, in metres.
public readonly record struct Spot(BodyPart Part, Vector3 At, Vector3 Normal, float Texel);

/// Red, green and blue from 0 to 1, and the strength of the spot's own light.
public readonly record struct Paint(Vector3 Color, float Glow = 0)
{
    /// Reads a paint: "#FFB130", or "#FFB130 0.8" with its own light.
    public static implicit operator Paint(string text)
    {
        var parts = text.Split(' ');
        var color = Engine.Maths.Color.Hex(parts[0]);
        return new(new(color.R, color.G, color.B), parts.Length > 1 ? float.Parse(parts[1], CultureInfo.InvariantCulture) : 0);
    }

    public static implicit operator Paint(uint rgb) => new(new Vector3((rgb >> 16) & 255, (rgb >> 8) & 255, rgb & 255) / 255);

    /// A colour with its own light.
    public static Paint Light(uint rgb, float glow = 1) => (Paint)rgb with { Glow = glow };

    public static Paint Mix(Paint under, Paint over, float cover) =>
        new(Vector3.Lerp(under.Color, over.Color, cover), float.Lerp(under.Glow, over.Glow, cover));
}

/// How a surface reflects light. With facets each face is shaded flat.
public readonly record struct Finish(float Gloss, float Outline = 1, bool Facets = false)
{
    public static readonly Finish Cloth = new(0);
    public static readonly Finish Leather = new(0.35f);
    public static readonly Finish Enamel = new(0.9f);
}
