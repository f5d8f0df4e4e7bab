namespace Engine.Desktop.Drawing;

/// Passes the lamps nearest to the eye to shaders.
internal sealed class MovingLights
{
    private const int Most = 16;

    /// A lamp is left out if its strength, times its reach divided by its distance, is below this value: its light would not be visible.
    private const float Faintest = 0.012f;

    private readonly List<(float Distance, DrawLight Light)> _sorted = [];
    private readonly Vector4[] _places = new Vector4[Most];
    private readonly Vector4[] _colors = new Vector4[Most];
    private readonly Vector4[] _ways = new Vector4[Most];
    private int _count;

    /// Chooses the nearest lamps. With `seen`, only those that light something in view; mirrors then don't show light from outside. With
    /// `sight`, lamps hidden behind houses are left out, too, which saves time in every pixel.
    public void Choose(DrawFrame frame, Vector3 eye, Frustum? seen = null, Sight? sight = null)
    {
        _sorted.Clear();
        foreach (var light in frame.Lights)
            if (
                light.Light.Kind != LightKind.Sun
                && light.Light.Intensity * light.Light.Range > Faintest * Vector3.Distance(light.Position, eye)
                && seen?.Touches(light.Position, light.Light.Range) != false
                && sight?.Hides(light.Position, light.Light.Range) != true
            )
                _sorted.Add((Vector3.Distance(light.Position, eye) - light.Light.Range, light));
        _sorted.Sort(static (one, other) => one.Distance.CompareTo(other.Distance));
        _count = Math.Min(Math.Min(_sorted.Count, frame.Quality.Lights), Most);
        for (var i = 0; i < _count; i++)
        {
            var (light, position, way) = _sorted[i].Light;
            _places[i] = new(position, 1 / Math.Max(light.Range, 0.01f));
            // The picture's exposure depends on the hour. Divided by it, a lamp looks equally bright at noon and at night.
            var strength = light.Intensity / frame.Air.Mood.Exposure;
            _colors[i] = new(
                light.Color.R * strength,
                light.Color.G * strength,
                light.Color.B * strength,
                light.Kind == LightKind.Spot ? MathF.Cos(light.Angle / 2 * MathF.PI / 180) : -1
            );
            _ways[i] = light.Kind == LightKind.Spot ? new(way, 0) : default;
        }
    }

    /// Whether one of the chosen lamps shines into a box.
    public bool Reach(in Bounds box)
    {
        for (var i = 0; i < _count; i++)
            if (box.DistanceTo(_places[i].AsVector3()) * _places[i].W < 1)
                return true;
        return false;
    }

    public void Tell(ShaderProgram shader)
    {
        shader.Set("LightCount", _count);
        if (_count == 0)
            return;
        shader.Set("LightPlaces", _places.AsSpan(0, _count));
        shader.Set("LightColors", _colors.AsSpan(0, _count));
        shader.Set("LightWays", _ways.AsSpan(0, _count));
    }
}
