namespace Art.Cast;

/// A base colour and layers over it, painted in order.
public sealed class Pattern(Paint ground)
{
    private readonly List<(Region Region, Func<Spot, Paint> Paint, float Softness)> _layers = [];

    public Pattern Add(Region region, Paint paint, float softness = 0) => Add(region, _ => paint, softness);

    public Pattern Add(Region region, Func<Spot, Paint> paint, float softness = 0)
    {
        _layers.Add((region, paint, softness));
        return this;
    }

    public static implicit operator Pattern(uint rgb) => new(rgb);

    public static implicit operator Pattern(Paint paint) => new(paint);

    public Paint At(Spot spot)
    {
        var result = ground;
        foreach (var (region, paint, softness) in _layers)
        {
            var cover = 0.5f - region(spot) / MathF.Max(spot.Texel, softness);
            if (cover > 0)
                result = Paint.Mix(result, paint(spot), MathF.Min(cover, 1));
        }

        return result;
    }
}
