/*
 * Turns icons of the standard font, kept as distance fields in a sheet, into pixels of four bytes.
 * Find returns a texture at once and has it painted on another thread, Stamp lays an icon over a
 * picture that already has content, and Cut writes a white shape into a wider strip for
 * PaperShapes. They all rest on Cover, which samples the field at one spot of the icon's grid and
 * tells how much ink lies there.
 */
namespace Korrin.UI;

/// Puts an icon of the pen onto a texture.
internal static class IconPainter
{
    private const int Size = 128;
    private const float Nib = 0.85f;

    /// <summary>
    /// Null for an unknown name lets GamePictures go on to fields, faces and costumes. Without a
    /// window the sprite is still returned, but its texture stays blank.
    /// </summary>
    public static Sprite? Find(string name)
    {
        GameFont.Use();
        if (Font.Standard?.Icon(name) is not { } icon)
            return null;
        var texture = new Texture(Size, Size) { HasSmallerSizes = true };
        if (GamePictures.AreSeen)
        {
            var ink = Purse.InkOf(name);
            // Paint draws the lines in Theme.Paper, so an area of that colour would swallow them
            // and takes Theme.Raised instead.
            PaintBeside(texture, icon, Font.Standard.Sheet, ink == Theme.Paper ? Theme.Raised : ink).Forget();
        }
        return new() { Texture = texture };
    }

    /// Paints on another thread, because callers get the texture before it is painted.
    private static async Task PaintBeside(Texture texture, FontIcon icon, FieldSheet sheet, Color area) =>
        texture.Write(await Task.Run(() => new PackedPixels(Paint(icon, sheet, area))));

    /// Puts an icon onto a square picture: dark lines around a light area. Place and width are shares of the picture.
    public static void Stamp(string name, byte[] pixels, int size, Vector2 middle, float share, Color area)
    {
        GameFont.Use();
        if (Font.Standard?.Icon(name) is not { } icon)
            return;
        var width = (int)(size * share);
        var sheet = Font.Standard.Sheet;
        var left = (int)(size * middle.X - width / 2f);
        var bottom = (int)(size * middle.Y - width / 2f);
        // Both loops stay inside the picture, so an icon may hang over its edge: with left at -10,
        // x begins at 10 and writes to column 0.
        for (var y = Math.Max(0, -bottom); y < width && y + bottom < size; y++)
        {
            for (var x = Math.Max(0, -left); x < width && x + left < size; x++)
            {
                var at = new Vector2(x + 0.5f, y + 0.5f) / width * FontIcon.Grid;
                var line = Cover(icon.Lines, sheet, at, Nib);
                var fill = icon.Areas is { } areas ? Cover(areas, sheet, at, 0) : 0;
                var cover = line + fill * (1 - line);
                if (cover <= 0)
                    continue;
                var i = ((y + bottom) * size + x + left) * 4;
                var ground = new Color(pixels[i] / 255f, pixels[i + 1] / 255f, pixels[i + 2] / 255f, pixels[i + 3] / 255f);
                // The ground may be transparent too. Cover 0.5 on opaque ground gives 1 and an
                // even mix; on empty ground it gives 0.5 and the ink's colour alone.
                var whole = cover + ground.A * (1 - cover);
                var color = Color.Blend(ground, Color.Blend(area, Theme.Night, line / cover), cover / whole);
                pixels[i] = Byte(color.R);
                pixels[i + 1] = Byte(color.G);
                pixels[i + 2] = Byte(color.B);
                pixels[i + 3] = Byte(whole);
            }
        }
    }

    /// Cuts an icon out of white paper, so that it can take any colour.
    public static void Cut(FontIcon icon, FieldSheet sheet, byte[] pixels, int width, int left, int size)
    {
        // Nothing is clipped here: the caller must keep left + size within width, or a row runs on
        // into the next.
        for (var y = 0; y < size; y++)
        {
            for (var x = 0; x < size; x++)
            {
                var at = new Vector2(x + 0.5f, y + 0.5f) / size * FontIcon.Grid;
                var fill = icon.Areas is { } areas ? Cover(areas, sheet, at, 0) : 0;
                pixels.AsSpan((y * width + left + x) * 4, 4).Fill(byte.MaxValue);
                pixels[(y * width + left + x) * 4 + 3] = Byte(MathF.Max(fill, Cover(icon.Lines, sheet, at, Nib)));
            }
        }
    }

    private static byte[] Paint(FontIcon icon, FieldSheet sheet, Color area)
    {
        var pixels = new byte[Size * Size * 4];
        for (var y = 0; y < Size; y++)
        {
            for (var x = 0; x < Size; x++)
            {
                var at = new Vector2(x + 0.5f, y + 0.5f) / Size * FontIcon.Grid;
                var line = Cover(icon.Lines, sheet, at, Nib);
                var fill = icon.Areas is { } areas ? Cover(areas, sheet, at, 0) : 0;
                var cover = line + fill * (1 - line);
                var color = cover > 0 ? Color.Blend(area, Theme.Paper, line / cover) : Theme.Paper;
                var i = (y * Size + x) * 4;
                pixels[i] = Byte(color.R);
                pixels[i + 1] = Byte(color.G);
                pixels[i + 2] = Byte(color.B);
                pixels[i + 3] = Byte(cover);
            }
        }
        return pixels;
    }

    /// The share of a pixel that the pen's line covers.
    private static float Cover(in FieldCell cell, FieldSheet sheet, Vector2 at, float nib)
    {
        var texel = cell.TextureMin + (at - cell.Min) * cell.TexelsPerUnit - new Vector2(0.5f);
        // Four neighbouring texels are blended, so the last column and row can't be a start. In a
        // cell from 10 with size 32, 40.9 reads texels 40 and 41, while 41 counts as outside.
        var last = cell.TextureMin + cell.TextureSize - Vector2.One;
        if (texel.X < cell.TextureMin.X || texel.Y < cell.TextureMin.Y || texel.X >= last.X || texel.Y >= last.Y)
            return 0;
        var left = (int)texel.X;
        var bottom = (int)texel.Y;
        var across = texel.X - left;
        var up = texel.Y - bottom;
        var distance = float.Lerp(float.Lerp(Texel(0, 0), Texel(1, 0), across), float.Lerp(Texel(0, 1), Texel(1, 1), across), up);
        // A distance equal to the nib gives 0.5, the middle of a soft edge; smaller distances give
        // more cover. Areas use nib 0, so their edge lies on the outline itself.
        return ((nib - distance) * Size / FontIcon.Grid + 0.5f).Clamped01;

        float Texel(int x, int y) => (float)sheet.Texels[(bottom + y) * sheet.Width + left + x];
    }

    private static byte Byte(float share) => (byte)(share.Clamped01 * 255 + 0.5f);
}
