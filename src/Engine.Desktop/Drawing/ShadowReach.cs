namespace Engine.Desktop.Drawing;

/// Finds out whose shadow falls on something visible. Most things around the eye cast their shadow out of sight.
internal sealed class ShadowReach(in DrawView view, Sight sight, Vector3 toSun, float margin = 0)
{
    private const float Lowest = -4; // the height in metres of the lowest street, where shadows end
    private const float Shortest = 4; // metres of height that a shadow falls at least

    private readonly Frustum _seen = new(view.ViewProjection);

    /// Whether a thing's shadow is visible. `toSun` is zero for things that darken only the floor below them.
    public bool Touches(Vector3 middle, float radius)
    {
        radius += margin;
        var way = toSun == default ? default : toSun * (-Math.Max(middle.Y - Lowest, Shortest) / Math.Max(toSun.Y, 0.1f));
        if (!_seen.Touches(middle, radius, way))
            return false;
        var from = middle;
        var to = middle + way;
        var reach = new Vector3(radius);
        return !sight.Hides(new Bounds(Vector3.Min(from, to) - reach, Vector3.Max(from, to) + reach));
    }
}
