namespace DefaultUtils;

/// Finds points and directions along a path by length. After a change of its points it must be rebuilt.
public sealed class PathSampler2D
{
    private const int FewestSamples = 4;
    private const float ShortestSquared = 1e-12f;

    private readonly IReadOnlyList<Vector2> _points;
    private int _bezierSamples;

    // Cumulative lengths at the samples: one chord a segment for straight lines, several for curves.
    private float[] _lengths = [];

    public PathSampler2D(IReadOnlyList<Vector2> points, Mode mode, int bezierSamples = 16)
    {
        _points = points;
        CurrentMode = mode;
        _bezierSamples = Math.Max(bezierSamples, FewestSamples);
        Rebuild();
    }

    /// Points that do not form whole curves make it a polyline.
    public Mode CurrentMode { get; private set; }
    public float TotalLength => _lengths.Length > 0 ? _lengths[^1] : 0;
    public int SegmentCount { get; private set; }

    private int Samples => CurrentMode == Mode.BezierCubic ? _bezierSamples : 1;

    /// Curves share their end points: 4, 7, 10 and so on.
    public static bool IsValidBezierPoints(int count) => count > 3 && (count - 1) % 3 == 0;

    public void SetMode(Mode mode)
    {
        if (mode == CurrentMode)
            return;
        CurrentMode = mode;
        Rebuild();
    }

    public void SetBezierSamples(int samples)
    {
        samples = Math.Max(samples, FewestSamples);
        if (samples == _bezierSamples)
            return;
        _bezierSamples = samples;
        if (CurrentMode == Mode.BezierCubic)
            Rebuild();
    }

    public void Rebuild()
    {
        if (!IsValidBezierPoints(_points.Count))
            CurrentMode = Mode.Polyline;
        SegmentCount = CurrentMode == Mode.BezierCubic ? (_points.Count - 1) / 3 : Math.Max(_points.Count - 1, 0);
        var count = SegmentCount > 0 ? SegmentCount * Samples + 1 : 0;
        if (_lengths.Length != count)
            _lengths = new float[count];
        for (var i = 1; i < count; i++)
            _lengths[i] = _lengths[i - 1] + Vector2.Distance(At((i - 1, 0)), At((i - 1, 1)));
    }

    public Vector2 GetPoint(float t) =>
        _points.Count == 0 ? Vector2.Zero
        : TotalLength <= 0 ? _points[0]
        : At(Find(t));

    /// The direction of the path, of length 1; zero when all points are one.
    public Vector2 GetTangent(float t) => TotalLength <= 0 ? Vector2.Zero : DirectionAt(Find(t));

    public void GetPointAndTangent(float t, out Vector2 point, out Vector2 tangent)
    {
        point = GetPoint(t);
        tangent = GetTangent(t);
    }

    /// The first chord that reaches so far, and the share of it. Chords without length are passed over.
    private (int Chord, float Share) Find(float t)
    {
        var target = TotalLength * t.Clamped01;
        var chord = 0;
        while (_lengths[chord + 1] < target || _lengths[chord + 1] == _lengths[chord])
            chord++;
        return (chord, (target - _lengths[chord]) / (_lengths[chord + 1] - _lengths[chord]));
    }

    private Vector2 At((int Chord, float Share) place)
    {
        var (segment, u) = Split(place);
        if (CurrentMode == Mode.Polyline)
            return Vector2.Lerp(_points[segment], _points[segment + 1], u);
        var (p0, p1, p2, p3) = Curve(segment);
        var v = 1 - u;
        return v * v * v * p0 + 3 * v * v * u * p1 + 3 * v * u * u * p2 + u * u * u * p3;
    }

    private Vector2 DirectionAt((int Chord, float Share) place)
    {
        var (segment, u) = Split(place);
        if (CurrentMode == Mode.Polyline)
            return Unit(_points[segment + 1] - _points[segment]);
        // A handle on top of its end point has no direction: the direction in the middle, or that of the chord, is used instead.
        return FirstUnit(Slope(segment, u), Slope(segment, 0.5f), _points[3 * segment + 3] - _points[3 * segment]);
    }

    private Vector2 Slope(int segment, float u)
    {
        var (p0, p1, p2, p3) = Curve(segment);
        var v = 1 - u;
        return 3 * v * v * (p1 - p0) + 6 * v * u * (p2 - p1) + 3 * u * u * (p3 - p2);
    }

    private (int Segment, float U) Split((int Chord, float Share) place) =>
        (place.Chord / Samples, (place.Chord % Samples + place.Share) / Samples);

    private (Vector2, Vector2, Vector2, Vector2) Curve(int segment) =>
        (_points[3 * segment], _points[3 * segment + 1], _points[3 * segment + 2], _points[3 * segment + 3]);

    private static Vector2 FirstUnit(params ReadOnlySpan<Vector2> vectors)
    {
        foreach (var vector in vectors)
            if (Unit(vector) is var unit && unit != Vector2.Zero)
                return unit;
        return Vector2.Zero;
    }

    private static Vector2 Unit(Vector2 vector) => vector.LengthSquared() <= ShortestSquared ? Vector2.Zero : Vector2.Normalize(vector);

    /// What the points mean: corners of straight lines, or curves of two ends and two handles each.
    public enum Mode : byte
    {
        Polyline,
        BezierCubic,
    }
}
