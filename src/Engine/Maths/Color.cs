using System.Globalization;

namespace Engine.Maths;

/// Red, green, blue and opacity, 0 to 1. Colours above 1 glow.
public readonly record struct Color(float R, float G, float B, float A = 1)
{
    public static Color White => new(1, 1, 1);
    public static Color Black => new(0, 0, 0);
    public static Color Clear => default;

    /// The colour of "#RRGGBB" or "#RRGGBBAA".
    public static Color Hex(string text)
    {
        var digits = text.AsSpan().TrimStart('#');
        if (
            digits.Length is not (6 or 8)
            || !uint.TryParse(digits, NumberStyles.AllowHexSpecifier, CultureInfo.InvariantCulture, out var bits)
        )
            throw new FormatException($"'{text}' is no colour: it should look like #RRGGBB or #RRGGBBAA.");
        if (digits.Length == 6)
            bits = bits << 8 | 255;
        return new((bits >> 24) / 255f, (bits >> 16 & 255) / 255f, (bits >> 8 & 255) / 255f, (bits & 255) / 255f);
    }

    /// The colour of a hue, saturation and value. All go from 0 to 1, but the value may be higher.
    public static Color Hsv(float hue, float saturation, float value)
    {
        return new(Part(5), Part(3), Part(1));

        float Part(float shift)
        {
            var k = (shift + hue * 6) % 6;
            if (k < 0)
                k += 6;
            return value - value * saturation * Math.Clamp(Math.Min(k, 4 - k), 0, 1);
        }
    }

    /// One colour tinted by the other.
    public static Color operator *(Color one, Color other) => new(one.R * other.R, one.G * other.G, one.B * other.B, one.A * other.A);

    /// All from 0 to 1.
    private Vector3 HueSaturationValue
    {
        get
        {
            var value = Math.Max(R, Math.Max(G, B));
            var span = value - Math.Min(R, Math.Min(G, B));
            if (span == 0)
                return new(0, 0, value);
            var sixths =
                value == R ? (G - B) / span
                : value == G ? 2 + (B - R) / span
                : 4 + (R - G) / span;
            return new((sixths / 6 + 1) % 1, span / value, value);
        }
    }

    public static Color Blend(Color from, Color to, float share)
    {
        share = share.Clamped01;
        return new(
            from.R + (to.R - from.R) * share,
            from.G + (to.G - from.G) * share,
            from.B + (to.B - from.B) * share,
            from.A + (to.A - from.A) * share
        );
    }

    /// Opaque colours from one to the other, the shorter way round the colour wheel.
    public static Color BlendHue(Color from, Color to, float share)
    {
        share = share.Clamped01;
        var (start, end) = (from.HueSaturationValue, to.HueSaturationValue);
        var way = end.X - start.X;
        way -= MathF.Round(way);
        var hue = start.X + way * share;
        var (saturation, value) = (float.Lerp(start.Y, end.Y, share), float.Lerp(start.Z, end.Z, share));
        return new(Channel(5), Channel(3), Channel(1));

        float Channel(int offset)
        {
            var sixth = (offset + hue * 6 + 6) % 6;
            return value * (1 - saturation * Math.Min(sixth, 4 - sixth).Clamped01);
        }
    }

    /// The colour in four bytes, red first.
    public uint Packed => Byte(R) | Byte(G) << 8 | Byte(B) << 16 | Byte(A) << 24;

    private static uint Byte(float part) => (uint)(Math.Clamp(part, 0, 1) * 255 + 0.5f);
}
