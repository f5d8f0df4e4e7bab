using System.Runtime.InteropServices;

namespace Korrin.World;

/// A shot of light that goes from mirror to mirror and draws its way behind it. It ends in the open, or where it is awaited.
public sealed class LightShot : SceneComponent
{
    private const float Farthest = 17, Tail = 60; // metres after the last mirror, metres that stay lit

    private readonly List<(Vector3 Point, MirrorStand? Mirror)> _way = [];
    private readonly List<Vector3> _lit = [];
    private float _gone = float.MaxValue;
    private bool _arrives;

    public required IReadOnlyList<MirrorStand> Mirrors { get; init; }
    /// Where it is awaited, and how near it must come in metres.
    public required Transform Finish { get; init; }
    public float FinishRadius { get; init; } = 0.35f;
    public required Transform Head { get; init; }
    public required Ribbon Core { get; init; }
    public required Ribbon Halo { get; init; }
    /// Metres a second.
    public float Speed { get; init; } = 8;
    /// Without a new turn it shows its way again after so many seconds.
    public float Pause { get; init; } = 3;
    public DesignerActions ArriveActions { get; init; } = new();

    public void Fire()
    {
        foreach (var mirror in Mirrors) mirror.Lit.IsActive = false;
        FindWay();
        _gone = 0;
    }

    protected override void OnStarted()
    {
        foreach (var mirror in Mirrors) mirror.Turned += Fire;
        Fire();
    }

    protected override void OnFrame()
    {
        _gone += Speed * Clock.Delta;
        _lit.Clear();
        var (left, length) = (_gone, 0f);
        for (var i = 0; i + 1 < _way.Count; i++)
        {
            var (from, to) = (_way[i].Point, _way[i + 1].Point);
            var stretch = Vector3.Distance(from, to);
            if (length + stretch > _gone - Tail) _lit.Add(Vector3.Lerp(from, to, ((_gone - Tail - length) / stretch).Clamped01));
            if (left < stretch)
            {
                _lit.Add(Vector3.Lerp(from, to, left / stretch));
                break;
            }
            if (_way[i + 1].Mirror is { } mirror) mirror.Lit.IsActive = true;
            (left, length) = (left - stretch, length + stretch);
            if (i + 2 < _way.Count) continue;
            _lit.Add(to);
            if (!_arrives) continue;
            _arrives = false;
            ArriveActions.Run();
        }
        Core.SetPoints(CollectionsMarshal.AsSpan(_lit));
        Halo.SetPoints(CollectionsMarshal.AsSpan(_lit));
        Head.SceneObject.IsActive = _lit.Count > 0;
        if (_lit.Count > 0) Head.Position = _lit[^1];
        if (_gone > length + Speed * Pause) Fire();
    }

    private void FindWay()
    {
        var (at, way) = (Transform.Position, Transform.Forward);
        _way.Clear();
        _way.Add((at, null));
        for (var left = Mirrors.Count; left >= 0; left--)
        {
            var (next, far) = ((MirrorStand?)null, Farthest);
            foreach (var mirror in Mirrors)
                if (mirror.Meets(at, way) is { } distance && distance < far) (next, far) = (mirror, distance);
            var along = Vector3.Dot(Finish.Position - at, way);
            _arrives = along > 0 && along < far && Vector3.Distance(at + way * along, Finish.Position) < FinishRadius;
            if (_arrives) (next, far) = (null, along);
            at += way * far;
            _way.Add((at, next));
            if (next is null) return;
            way = Vector3.Reflect(way, next.Normal);
        }
    }
}
