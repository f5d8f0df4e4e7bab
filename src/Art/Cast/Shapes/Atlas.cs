namespace Art.Cast;

/// Arranges the charts of a figure on one square texture.
public sealed class Atlas
{
    private const int Margin = 2;
    private readonly Rectangle[] _places;

    private Atlas(int size, float texelsPerMetre, Rectangle[] places)
    {
        Size = size;
        TexelsPerMetre = texelsPerMetre;
        _places = places;
    }

    private readonly record struct Rectangle(int X, int Y, float Scale, Vector2 Origin);

    public int Size { get; }
    public float TexelsPerMetre { get; }

    /// Converts a place on a chart, in metres, to texels.
    public Vector2 Texel(int chart, Vector2 uv)
    {
        var place = _places[chart];
        return new Vector2(place.X, place.Y) + (uv - place.Origin) * place.Scale;
    }

    /// Finds the highest density at which all charts fit.
    public static Atlas Pack(IReadOnlyList<(Vector2 Min, Vector2 Max, float Detail)> charts, int size)
    {
        var low = 1f;
        var high = 4000f;
        Rectangle[]? best = null;
        while (high - low > 5)
        {
            var density = (low + high) / 2;
            if (TryPack(charts, size, density) is { } places)
            {
                best = places;
                low = density;
            }
            else
                high = density;
        }

        return new Atlas(size, low, best ?? throw new InvalidOperationException($"{charts.Count} charts do not fit on {size} texels"));
    }

    private static Rectangle[]? TryPack(IReadOnlyList<(Vector2 Min, Vector2 Max, float Detail)> charts, int size, float density)
    {
        var places = new Rectangle[charts.Count];
        var x = 0;
        var y = 0;
        var shelf = 0;
        foreach (var i in Enumerable.Range(0, charts.Count).OrderByDescending(i => (charts[i].Max.Y - charts[i].Min.Y) * charts[i].Detail))
        {
            var scale = density * charts[i].Detail;
            var extent = (charts[i].Max - charts[i].Min) * scale;
            var width = (int)MathF.Ceiling(extent.X) + 2 * Margin + 1;
            var height = (int)MathF.Ceiling(extent.Y) + 2 * Margin + 1;
            if (x + width > size)
            {
                x = 0;
                y = y + shelf;
                shelf = 0;
            }
            if (width > size || y + height > size)
                return null;
            places[i] = new Rectangle(x + Margin, y + Margin, scale, charts[i].Min);
            x += width;
            shelf = Math.Max(shelf, height);
        }

        return places;
    }
}
