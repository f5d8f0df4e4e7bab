namespace Korrin.World;

/// Hides things on the wall of a house while the camera is behind that wall: walls are drawn from one side only, so the things would float
/// in the air.
public class GoesWithWall : SceneComponent
{
    /// Metres within which a camera behind the wall may be inside the house, which may have a long front; and the same for lights, which
    /// are visible over roofs.
    private const float Within = 40;
    private const float LightWithin = 9;

    /// Seconds between two searches for renderers: a figure gets them only when it is created.
    private const float Keep = 1;

    private readonly List<Renderer> _hidden = [];
    private readonly List<Renderer> _parts = [];
    private double _nextSearch;

    /// The direction into the wall, in local space.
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
