namespace Korrin.World;

/// A camera with a wall in its back stands in the house and looks out: what is fixed to that wall goes with it.
public class GoesWithWall : SceneComponent
{
    /// Metres within which a camera behind it may be in its house, which may have a long front; and for light, which is seen over roofs.
    private const float Within = 40;
    private const float LightWithin = 9;

    /// Seconds for which it keeps the parts that it has found: a figure gets its renderers only when it is made.
    private const float Keep = 1;

    private readonly List<Renderer> _hidden = [];
    private readonly List<Renderer> _parts = [];
    private double _nextSearch;

    /// The way into the wall, in its own space.
    public Vector3 Inward { get; init; } = Vector3.Forward;

    protected override void OnLateFrame()
    {
        var eye = Graphics.MainCamera?.Transform.Position ?? Transform.Position;
        for (var i = _hidden.Count - 1; i >= 0; i--)
        {
            if (_hidden[i].IsAlive && IsBehind(eye, _hidden[i]))
                continue;
            if (_hidden[i].IsAlive)
                _hidden[i].IsOn = true;
            _hidden.RemoveAt(i);
        }
        if (!IsBehind(eye, Transform, Within))
            return;
        if (Clock.Now >= _nextSearch)
        {
            _nextSearch = Clock.Now + Keep;
            FindAll(In.Children, _parts);
        }
        foreach (var part in _parts)
        {
            if (!part.IsAlive || !part.IsOn || !IsBehind(eye, part))
                continue;
            part.IsOn = false;
            _hidden.Add(part);
        }
    }

    private bool IsBehind(Vector3 eye, Renderer part) => IsBehind(eye, part.Transform, part is ParticleEffect ? LightWithin : Within);

    private bool IsBehind(Vector3 eye, Transform part, float within) =>
        Vector3.Distance(eye, part.Position) < within && Vector3.Dot(eye - part.Position, Transform.Rotation * Inward) > 0;
}
