namespace DefaultUtils;

/// Tells when a body that should move does not.
public sealed class IsStationary(float minimalOffset, float minimalDuration, float stationaryTriggerRepeat)
{
    private readonly float _minimalOffsetSqr = minimalOffset * minimalOffset;
    private Vector3 _currentPosition;
    private double _lastChangePositionTime = Clock.Now;
    private double _lastTriggerTime;
    private double? _startSuspectedTime;
    private bool _isStationary;

    /// Raised with true when the body is stuck, and with false when it moves again.
    public event Action<bool>? OnChangeStationarity;

    /// Seconds since the body last moved.
    public double Duration => Clock.Now - _lastChangePositionTime;

    public static implicit operator bool(IsStationary detector) => detector._isStationary;

    /// Notes a move: the body's position now, and the way it was meant to go. Height does not count.
    public void UpdatePosition(Vector3 position, Vector3 offset)
    {
        if (offset.Flat.LengthSquared() <= _minimalOffsetSqr)
        {
            Reset(position);
            return;
        }
        var isStuck = Vector3.DistanceSquared(_currentPosition, position) <= _minimalOffsetSqr;
        _currentPosition = position;
        if (isStuck)
            Suspect();
        else
            Move();
    }

    public void Reset(Vector3 position)
    {
        _currentPosition = position;
        _isStationary = false;
        _startSuspectedTime = null;
        _lastTriggerTime = 0;
        _lastChangePositionTime = Clock.Now;
    }

    public void TriggerEvent(bool isStationary)
    {
        OnChangeStationarity?.Invoke(isStationary);
        _lastTriggerTime = Clock.Now;
    }

    private void Move()
    {
        _lastChangePositionTime = Clock.Now;
        if (_isStationary)
            Change(false);
    }

    /// Notes a blocked move. The first one counts at once; while the body is stuck, one more event may follow soon after.
    private void Suspect()
    {
        if (Clock.Now - _startSuspectedTime < minimalDuration)
            return;
        _startSuspectedTime ??= Clock.Now;
        if (!_isStationary)
            Change(true);
        else if (Clock.Now - _lastTriggerTime < stationaryTriggerRepeat)
            TriggerEvent(true);
    }

    private void Change(bool isStationary)
    {
        _startSuspectedTime = null;
        _isStationary = isStationary;
        TriggerEvent(isStationary);
    }
}
