namespace Korrin.World;

public enum ShapeTraceStatus : byte
{
    None,
    Accepted,
    Completed,
    Failed,
}

public readonly record struct ShapeTraceConfig(bool ClosedLoop, bool EnforceDirection, float Tolerance01);

/// The result for one pointer position. The stroke is drawn on the outline, not under the finger.
public readonly record struct ShapeTraceStep(
    ShapeTraceStatus Status,
    float Progress01,
    Vector2 ProjectedPoint01,
    int SegmentIndex,
    float SegmentProgress01
);

/// Checks a stroke along an outline, one pointer position after the other.
public sealed class ShapeTraceCore
{
    /// The share of the last segment at which the shape is complete.
    private const float Done = 0.99f;

    /// How many segments before the present one are checked (only in shapes without a direction), and how many after it.
    private const int Back = 3;
    private const int Ahead = 2;
    private const float ShortestSquared = 1e-12f;

    private Vector2[] _points = [];
    private float[] _lengths = [];
    private float[] _before = [];
    private float _totalLength;
    private ShapeTraceConfig _configuration;
    private int _segment;
    private float _progress;

    public event Action<float>? OnProgress;
    public event Action? OnBegin;
    public event Action? OnCompleted;
    public event Action? OnFailed;

    public bool IsActive { get; private set; }

    /// The progress along the whole outline.
    public float Progress01 => IsActive && _totalLength > 0 ? (_before[_segment] + _progress * _lengths[_segment]) / _totalLength : 0;

    private bool IsAtEnd => _segment == _lengths.Length - 1 && _progress >= Done;

    public void Setup(Vector2[] normalizedPoints, ShapeTraceConfig config)
    {
        _configuration = config;
        _points = normalizedPoints.Length < 2 ? [] : ShapeTracerExtensions.Close(normalizedPoints, config.ClosedLoop);
        _lengths = new float[Math.Max(0, _points.Length - 1)];
        _before = new float[_lengths.Length];
        _totalLength = 0;
        for (var i = 0; i < _lengths.Length; i++)
        {
            _before[i] = _totalLength;
            _totalLength += _lengths[i] = Vector2.Distance(_points[i], _points[i + 1]);
        }
        Reset();
    }

    public void Reset()
    {
        IsActive = false;
        _segment = 0;
        _progress = 0;
    }

    /// Starts only at the first point. A stroke that is already running starts again.
    public bool TryBegin(Vector2 normalizedPointerPosition)
    {
        if (_points.Length < 2 || !IsNear(normalizedPointerPosition, _points[0]))
            return false;
        IsActive = true;
        _segment = 0;
        _progress = 0;
        OnProgress?.Invoke(0);
        OnBegin?.Invoke();
        return true;
    }

    public ShapeTraceStep Step(Vector2 normalizedPointerPosition)
    {
        if (!IsActive)
            return new(ShapeTraceStatus.None, 0, normalizedPointerPosition, _segment, _progress);
        if (FindNearest(normalizedPointerPosition) is not var (segment, share, point))
        {
            FailInternal();
            return new(ShapeTraceStatus.Failed, 0, normalizedPointerPosition, 0, 0);
        }
        _segment = segment;
        _progress = share;
        OnProgress?.Invoke(Progress01);
        if (!IsAtEnd)
            return new(ShapeTraceStatus.Accepted, Progress01, point, segment, share);
        CompleteInternal();
        return new(ShapeTraceStatus.Completed, 1, point, 0, 0);
    }

    /// Ends the stroke, because the pointer was released.
    public void End()
    {
        if (!IsActive)
            return;
        if (IsAtEnd)
            CompleteInternal();
        else
            FailInternal();
    }

    /// The nearest place on the outline; null if the pointer is too far away.
    private (int Segment, float Share, Vector2 Point)? FindNearest(Vector2 hand)
    {
        (int, float, Vector2)? nearest = null;
        var least = float.MaxValue;
        for (
            var i = Math.Max(0, _configuration.EnforceDirection ? _segment : _segment - Back);
            i <= Math.Min(_segment + Ahead, _lengths.Length - 1);
            i++
        )
        {
            var way = _points[i + 1] - _points[i];
            if (way.LengthSquared() < ShortestSquared)
                continue;
            // With a direction the stroke never gets shorter. It waits when the pointer goes back a little.
            var from = _configuration.EnforceDirection && i == _segment ? _progress : 0;
            var share = Math.Clamp(Vector2.Dot(hand - _points[i], way) / way.LengthSquared(), from, 1);
            var point = _points[i] + way * share;
            if (!IsNear(hand, point))
                continue;
            var distance = Vector2.DistanceSquared(hand, point);
            if (distance >= least)
                continue;
            least = distance;
            nearest = (i, share, point);
        }
        return nearest;
    }

    private bool IsNear(Vector2 hand, Vector2 point) =>
        Vector2.DistanceSquared(hand, point) <= _configuration.Tolerance01 * _configuration.Tolerance01;

    private void CompleteInternal()
    {
        IsActive = false;
        OnProgress?.Invoke(1);
        OnCompleted?.Invoke();
        Reset();
    }

    private void FailInternal()
    {
        IsActive = false;
        OnFailed?.Invoke();
        Reset();
    }
}
