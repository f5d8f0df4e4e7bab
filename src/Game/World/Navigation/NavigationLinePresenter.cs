namespace Korrin.World;

/// Draws a way as a line on the ground. It changes smoothly to a new way, and the part already walked disappears.
public sealed class NavigationLinePresenter : SceneComponent
{
    private static readonly Vector3 AboveFeet = Vector3.Up * 0.2f;

    private List<Vector3> _shown = [];
    private List<Vector3> _wanted = [];
    private List<Vector3> _scratch = [];
    private readonly List<Vector3> _visible = [];
    private readonly List<float> _distances = [];
    private Vector3[] _velocities = [];
    private IUnit? _source;
    private Vector3 _start;
    private int _segment;
    private float _walked;
    private float _cut;
    private float _cutSpeed;

    public required Ribbon Line { get; init; }

    /// Metres from one point to the next.
    public float SampleSpacing { get; init; } = 0.4f;

    /// Seconds in which the line changes to another way, and in which its beginning follows the hero.
    public float PathSmoothTime { get; init; } = 0.18f;
    public float TrimSmoothTime { get; init; } = 0.12f;
    public Vector3 PathOffset { get; init; } = new(0, 0.08f, 0);

    /// Metres over which the line bends from the hero to the way.
    public float StartBlendDistance { get; init; } = 0.75f;

    /// Metres that the goal may move. If it jumps farther, it is treated as a new goal and the line is built again at once.
    public float InstantRebuildEndDistance { get; init; } = 2.5f;

    /// How many segments before and after the last one are searched for the hero.
    public int TrimSearchBackwardSegments { get; init; } = 2;
    public int TrimSearchForwardSegments { get; init; } = 8;

    /// Metres beside the line at which the hero has left it, so that a new way is needed.
    public float Leeway { get; init; } = 1.2f;

    public bool IsLeft => _shown.Count > 0 && Vector3.Distance(PointAt(_shown, _walked), _start) > Leeway;

    private float Length => _distances.Count == 0 ? 0 : _distances[^1];

    /// The ground below the hero, who may be swinging high above the way.
    public static Vector3 SourceOf(IUnit player) => Ground.At(player.Body.Position, 0.5f, Ground.AnyDepth) + AboveFeet;

    public void SetPath(List<Vector3> path, IUnit source)
    {
        (_source, _start) = (source, SourceOf(source));
        if (path.Count == 0)
        {
            Clear();
            return;
        }
        var count = Math.Max(2, (int)MathF.Ceiling(LengthOf(path) / Math.Max(SampleSpacing, 0.05f)) + 1);
        var isSameGoal = _wanted.Count > 0 && Vector3.Distance(_wanted[^1], path[^1]) <= InstantRebuildEndDistance;
        if (isSameGoal)
        {
            // Let the line begin at the hero again.
            CutWalked();
            count = Math.Max(count, _shown.Count);
            Resample(_shown, count, _scratch);
            (_shown, _scratch) = (_scratch, _shown);
        }
        Resample(path, count, _wanted);
        if (!isSameGoal)
        {
            _shown.Clear();
            _shown.AddRange(_wanted);
        }
        Array.Resize(ref _velocities, count);
        _segment = 0;
        _walked = 0;
        _cut = 0;
        _cutSpeed = 0;
        Measure();
    }

    protected override void OnLateFrame()
    {
        Line.IsOn = Clock.Scale > 0; // hidden while a window pauses the game
        if (_shown.Count == 0 || _source is not { IsExist: true } source)
            return;
        for (var i = 0; i < _shown.Count; i++)
            _shown[i] = Vector3.Smooth(_shown[i], _wanted[i], ref _velocities[i], PathSmoothTime, Clock.Delta);
        Measure();
        _start = SourceOf(source);
        _walked = Math.Min(Math.Max(_walked, FindWalked(_start)), Length);
        _cut = Math.Clamp(float.Smooth(_cut, _walked, ref _cutSpeed, TrimSmoothTime, Clock.Delta), 0, Length);
        Draw(_start);
    }

    private void Clear()
    {
        _shown.Clear();
        _wanted.Clear();
        _distances.Clear();
        Line.Count = 0;
    }

    private void Draw(Vector3 start)
    {
        var joined = Math.Min(_cut + StartBlendDistance, Length);
        var cut = PointAt(_shown, _cut);
        var bend = PointAt(_shown, joined);
        _visible.Clear();
        Show(start);
        Show((start + cut) / 2);
        Show((cut + bend) / 2);
        Show(bend);
        for (var i = 1; i < _shown.Count; i++)
            if (_distances[i] > joined)
                Show(_shown[i]);
        Line.Count = _visible.Count;
        for (var i = 0; i < _visible.Count; i++)
            Line.SetPoint(i, _visible[i] + PathOffset);
    }

    private void Show(Vector3 point)
    {
        if (_visible.Count == 0 || Vector3.DistanceSquared(_visible[^1], point) > 0.0001f)
            _visible.Add(point);
    }

    /// Metres along the line to the place nearest to the point.
    private float FindWalked(Vector3 point)
    {
        var first = Math.Max(_segment - TrimSearchBackwardSegments, 0);
        var last = Math.Min(_segment + TrimSearchForwardSegments, _shown.Count - 2);
        var least = float.MaxValue;
        var along = 0f;
        for (var i = first; i <= last; i++)
        {
            var way = _shown[i + 1] - _shown[i];
            if (way.LengthSquared() < 1e-6f)
                continue;
            var share = (Vector3.Dot(point - _shown[i], way) / way.LengthSquared()).Clamped01;
            var distance = Vector3.DistanceSquared(_shown[i] + way * share, point);
            if (distance < least)
            {
                least = distance;
                _segment = i;
                along = _distances[i] + share * way.Length();
            }
        }
        return along;
    }

    private void CutWalked()
    {
        var start = PointAt(_shown, _cut);
        var first = _distances.FindIndex(distance => distance > _cut);
        if (first > 0)
            _shown.RemoveRange(0, first);
        _shown.Insert(0, start);
    }

    private void Measure()
    {
        _distances.Clear();
        var length = 0f;
        for (var i = 0; i < _shown.Count; i++)
        {
            if (i > 0)
                length += Vector3.Distance(_shown[i - 1], _shown[i]);
            _distances.Add(length);
        }
    }

    private static void Resample(List<Vector3> path, int count, List<Vector3> into)
    {
        into.Clear();
        var length = LengthOf(path);
        var segment = 0;
        var passed = 0f;
        for (var i = 0; i < count; i++)
        {
            var at = length * i / (count - 1);
            while (segment < path.Count - 2 && passed + Vector3.Distance(path[segment], path[segment + 1]) < at)
                passed += Vector3.Distance(path[segment], path[++segment]);
            into.Add(path.Count == 1 ? path[0] : Between(path[segment], path[segment + 1], at - passed));
        }
        into[^1] = path[^1];
    }

    private static Vector3 PointAt(List<Vector3> path, float distance)
    {
        for (var i = 0; i + 1 < path.Count; i++)
        {
            var step = Vector3.Distance(path[i], path[i + 1]);
            if (step >= distance && step > 0)
                return Between(path[i], path[i + 1], distance);
            distance -= step;
        }
        return path[^1];
    }

    private static Vector3 Between(Vector3 from, Vector3 to, float metres) =>
        Vector3.Distance(from, to) is > 0 and var length ? Vector3.Lerp(from, to, (metres / length).Clamped01) : from;

    private static float LengthOf(List<Vector3> path)
    {
        var length = 0f;
        for (var i = 1; i < path.Count; i++)
            length += Vector3.Distance(path[i - 1], path[i]);
        return length;
    }
}
