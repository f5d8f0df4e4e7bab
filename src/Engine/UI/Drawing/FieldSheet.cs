namespace Engine.UI;

/// Distance fields of letters and icons, packed into one texture of half-precision numbers. Drawn on first use.
public sealed class FieldSheet(int width, int height, Func<Half[]> bake)
{
    private readonly Lazy<Half[]> _texels = new(bake);

    public int Width => width;
    public int Height => height;

    /// The texels, the lowest row first.
    public Half[] Texels => _texels.Value;
}
