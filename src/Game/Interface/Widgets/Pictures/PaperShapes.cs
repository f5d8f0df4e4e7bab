namespace Korrin.UI;

/// Icons cut out of white paper, side by side: a sheet for particles that are tinted.
public sealed class PaperShapes() : Texture(Most * Edge, Edge)
{
    private const int Most = 4;
    private const int Edge = 64;

    /// The names of the icons, four of them.
    public IReadOnlyList<string> Icons
    {
        get;
        init
        {
            field = value;
            if (GamePictures.AreSeen)
                Paint().Forget();
        }
    } = [];

    private async Task Paint()
    {
        GameFont.Use();
        if (Font.Standard is { } font)
            Write(await Task.Run(() => Cut(font)));
    }

    private byte[] Cut(Font font)
    {
        var pixels = new byte[Width * Height * 4];
        for (var i = 0; i < Math.Min(Icons.Count, Most); i++)
            if (font.Icon(Icons[i]) is { } icon)
                IconPainter.Cut(icon, font.Sheet, pixels, Width, i * Edge, Edge);
        return pixels;
    }
}
