namespace Korrin.UI;

/// The fields of colour that cards and offers stand on, by name.
public sealed class FieldPictures
{
    public Dictionary<string, FieldPicture> Fields { get; init; } = [];
}

/// Colour that blends downwards, with printer's dots that grow towards the upper right.
public sealed record FieldPicture
{
    private const int Size = 256;
    private const float Distance = 22;
    private const float Largest = 0.46f;

    public Color Top { get; init; }
    public Color Foot { get; init; }
    /// How strong the dots are.
    public float Dots { get; init; } = 0.28f;
    /// What lies on it, if anything.
    public string? Icon { get; init; }

    public Sprite Paint()
    {
        var texture = new Texture(Size, Size) { HasSmallerSizes = true };
        if (!GamePictures.AreSeen) return new() { Texture = texture };
        var pixels = new byte[Size * Size * 4];
        for (var y = 0; y < Size; y++)
        {
            for (var x = 0; x < Size; x++)
            {
                var color = Color.Blend(Color.Blend(Foot, Top, y / (Size - 1f)), Theme.Paper, DotAt(x, y) * Dots);
                var at = (y * Size + x) * 4;
                (pixels[at], pixels[at + 1], pixels[at + 2], pixels[at + 3]) = ((byte)(color.R * 255), (byte)(color.G * 255), (byte)(color.B * 255), 255);
            }
        }
        if (Icon is not null) IconPainter.Stamp(Icon, pixels, Size);
        texture.Write(pixels);
        return new() { Texture = texture };
    }

    /// On a grid that is turned by 45 degrees.
    private static float DotAt(int x, int y)
    {
        var turned = new Vector2(x + y, y - x) / MathF.Sqrt(2) / Distance;
        var off = turned - new Vector2(MathF.Floor(turned.X) + 0.5f, MathF.Floor(turned.Y) + 0.5f);
        var radius = Largest * (x * 0.4f + y * 0.9f) / Size / 1.3f;
        return ((radius - off.Length()) * Distance + 0.5f).Clamped01;
    }
}
