using System.Buffers.Binary;

namespace Korrin.UI;

/// The coloured backgrounds of cards and offers, by name.
public sealed class FieldPictures
{
    public Dictionary<string, FieldPicture> Fields { get; init; } = [];
}

/// Colour that blends downwards, with printer's dots that grow towards the upper right.
public sealed record FieldPicture
{
    private const int Size = 256;
    private const int RopeEnd = 48;
    private const int RopeEdge = 36;
    private const float Distance = 22;
    private const float Largest = 0.46f;

    public Color Top { get; init; }
    public Color Foot { get; init; }

    /// How strong the dots are.
    public float Dots { get; init; } = 0.28f;

    /// An icon on the field; null for none.
    public string? Icon { get; init; }

    /// How many copies of the icon lie in a heap, in the field's colours and without the field's background; 0 for no heap.
    public int Heap { get; init; }

    /// The field is cut out as a speech bubble, with a dark rim.
    public bool IsBubble { get; init; }

    /// The field is a piece of rope that lies from left to right, with a whipping at both ends.
    public bool IsRope { get; init; }

    public Sprite Paint()
    {
        var texture = new Texture(Size, Size) { HasSmallerSizes = true };
        if (GamePictures.AreSeen)
        {
            GameFont.Use();
            PaintBeside(texture).Forget();
        }
        return IsRope
            ? new()
            {
                Texture = texture,
                Border = new(RopeEnd, RopeEdge, RopeEnd, RopeEdge),
                PixelsPerUnit = 6,
            }
            : new() { Texture = texture };
    }

    /// Paints on another thread, because callers get the texture before it is painted.
    private async Task PaintBeside(Texture texture) => texture.Write(await Task.Run(() => new PackedPixels(MakePixels())));

    private byte[] MakePixels()
    {
        var pixels = new byte[Size * Size * 4];
        if (IsRope)
            Paint(pixels, RopeAt);
        else if (Heap > 0)
            PileUp(pixels);
        else
            Paint(pixels, (x, y) => Color.Blend(Color.Blend(Foot, Top, y / (Size - 1f)), Theme.Paper, DotAt(x, y) * Dots));
        if (Icon is not null && Heap == 0)
            IconPainter.Stamp(Icon, pixels, Size, new(0.5f), 2 / 3f, Theme.Paper);
        if (IsBubble)
            Paint(pixels, (x, y) => BubbleAt(pixels, x, y));
        return pixels;
    }

    private static void Paint(byte[] pixels, Func<int, int, Color> colorAt)
    {
        for (var y = 0; y < Size; y++)
        for (var x = 0; x < Size; x++)
            BinaryPrimitives.WriteUInt32LittleEndian(pixels.AsSpan((y * Size + x) * 4), colorAt(x, y).Packed);
    }

    /// The rope's strands cross from edge to edge, so that its middle can be repeated.
    private Color RopeAt(int x, int y)
    {
        var height = y / (Size - 1f);
        var along = (x - RopeEnd) / (Size - 2f * RopeEnd);
        var strand = along + height * 0.9f;
        strand -= MathF.Floor(strand);
        var light = along is < 0 or > 1 ? 0.25f : MathF.Sin(strand * MathF.PI);
        return Color.Blend(Foot, Top, light * MathF.Sin((0.15f + 0.7f * height) * MathF.PI));
    }

    /// Piles up the icons from the lowest to the highest, each a little to the side of the one below.
    private void PileUp(byte[] pixels)
    {
        const float rise = 0.11f;
        const float aside = 0.05f;
        var share = Heap == 1 ? 0.92f : 0.8f;
        for (var i = 0; i < Heap; i++)
        {
            var middle = new Vector2(0.5f + (Heap == 1 ? 0 : i % 2 * 2 - 1) * aside, 0.5f + (i - (Heap - 1) / 2f) * rise);
            IconPainter.Stamp(Icon!, pixels, Size, middle, share, Color.Blend(Foot, Top, (i + 1f) / Heap));
        }
    }

    private static Color BubbleAt(byte[] field, int x, int y)
    {
        const float rim = 11;
        var inside = InBubble(x + 0.5f, y + 0.5f);
        var at = (y * Size + x) * 4;
        var color = new Color(field[at] / 255f, field[at + 1] / 255f, field[at + 2] / 255f);
        return Color.Blend(color, Theme.Night, (rim - inside).Clamped01) with { A = inside.Clamped01 };
    }

    /// The distance in pixels to the edge of a slanted speech bubble with a tail.
    private static float InBubble(float x, float y)
    {
        const float middle = Size / 2f;
        const float lean = 0.16f;
        const float round = 26;
        var width = 96f;
        var height = 78f;
        var way = new Vector2(MathF.Abs(x - middle - (y - middle) * lean) - width + round, MathF.Abs(y - middle) - height + round);
        var slab = round - Vector2.Max(way, Vector2.Zero).Length() - MathF.Min(MathF.Max(way.X, way.Y), 0);
        var tail = MathF.Min((y - 8) * 0.55f - MathF.Abs(x - middle + 14), middle - y);
        return MathF.Max(slab, tail);
    }

    /// How dark the printer's dots make a pixel. Their grid is turned by 45 degrees.
    private static float DotAt(int x, int y)
    {
        var turned = new Vector2(x + y, y - x) / MathF.Sqrt(2) / Distance;
        var off = turned - new Vector2(MathF.Floor(turned.X) + 0.5f, MathF.Floor(turned.Y) + 0.5f);
        var radius = Largest * (x * 0.4f + y * 0.9f) / Size / 1.3f;
        return ((radius - off.Length()) * Distance + 0.5f).Clamped01;
    }
}
