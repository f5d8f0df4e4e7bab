namespace Engine.Tweens;

/// A running tween. Its time may also run backwards, inside a tween that goes there and back.
internal sealed class TweenRun
{
    // Tolerance for sums of frame times, which end slightly too early or too late.
    private const double Hair = 1e-5;

    private static readonly Func<float, float> Usual = share => Ease.QuadOut.At(share);

    private double _time;
    private double _place;
    private double? _length;
    private int _lap;
    private bool _isStepping;
    private bool _hasBegun;
    private bool _hasArrived;
    private bool _isMute;

    public float Seconds { get; init; }

    /// Reads the start value.
    public Action? Begin { get; init; }
    public Action<float>? Apply { get; init; }
    public ScenePart? Target { get; init; }

    /// The property of the target that changes, such as its place.
    public string Moves { get; init; } = "";
    public TweenRun[] Parts { get; init; } = [];
    public bool AreInTurn { get; init; }

    public Func<float, float> Easing { get; set; } = Usual;
    public float Delay { get; set; }
    public int Times { get; set; } = 1;
    public bool IsThereAndBack { get; set; }
    public bool IsInRealTime { get; set; }
    public ScenePart? Owner { get; set; }
    public Action? Arrived { get; set; }

    /// Whether it is part of another tween, which updates it instead of the runner.
    public bool IsTaken { get; set; }
    public bool IsOver { get; private set; }

    /// Updates the tween. The first step only begins, so that the tween ends together with a wait of the same length.
    public void Step(FrameClock clock)
    {
        if (IsLost)
        {
            Stop();
            return;
        }
        if (_isStepping)
            _time += IsInRealTime ? clock.RealDelta : clock.Delta;
        _isStepping = true;
        MoveTo(_time);
    }

    public void Stop() => IsOver = true;

    public void Finish()
    {
        if (IsOver)
            return;
        if (Times == Tween.Forever)
            Times = _lap + 1;
        MoveTo(Total);
    }

    /// Stops changing a property that another tween now changes.
    public void YieldTo(TweenRun other)
    {
        foreach (var part in Parts)
            part.YieldTo(other);
        if (this == other || !_hasBegun || _hasArrived || Target != other.Target || Moves != other.Moves)
            return;
        if (IsTaken)
            _isMute = true;
        else
            Stop();
    }

    public bool Names(ScenePart part) =>
        Target == part || Owner == part || (part is SceneObject && Target?.Owner == part) || Parts.Any(inner => inner.Names(part));

    private object Teller => Owner ?? Target ?? (object)"A tween";
    private bool IsLost => Target is { IsGone: true } || Owner is { IsGone: true };
    private double Length =>
        _length ??=
            Parts.Length == 0 ? Seconds
            : AreInTurn ? Parts.Sum(part => part.Total)
            : Parts.Max(part => part.Total);
    private double Total => Times == Tween.Forever ? double.PositiveInfinity : Delay + Length * Times;

    private void MoveTo(double time, bool isBack = false)
    {
        if (time < Delay && !_hasBegun)
            return;
        if (!_hasBegun)
        {
            _hasBegun = true;
            if (Target is not null)
                Current.Host.Tweens.Displace(this);
            Begin?.Invoke();
        }
        var isAtEnd = time >= Total - Hair;
        MoveWithin(Math.Max(0, time - Delay), isAtEnd);
        if (isBack)
            _hasArrived = false;
        if (isBack || !isAtEnd || _hasArrived || IsOver)
            return;
        _hasArrived = true;
        IsOver = !IsTaken;
        Arrived.Tell(Teller);
    }

    private void MoveWithin(double time, bool isAtEnd)
    {
        var length = Length;
        var laps = length > 0 ? time / length : 1;
        var lap = isAtEnd ? Times - 1 : (int)laps;
        var share = isAtEnd ? 1 : (float)(laps - lap);

        if (lap > _lap && Parts.Length > 0)
            TurnLap(length);
        _lap = lap;
        if (IsThereAndBack && lap % 2 == 1)
            share = 1 - share;

        if (_isMute || IsLost)
            return;
        share = Easing(share);
        Apply?.Invoke(share);
        if (Parts.Length > 0)
            MoveParts(share * length);
    }

    /// Begins the next round with the time that was left over from the last one.
    private void TurnLap(double length)
    {
        if (IsThereAndBack)
        {
            MoveParts(_lap % 2 == 0 ? length : 0);
            return;
        }
        MoveParts(length);
        _place = 0;
        foreach (var part in Parts)
            part.Rewind();
    }

    private void Rewind()
    {
        _hasArrived = false;
        _lap = 0;
        _place = 0;
        foreach (var part in Parts)
            part.Rewind();
    }

    private void MoveParts(double place)
    {
        var isBack = place < _place;
        _place = place;
        if (isBack)
        {
            var end = Length;
            for (var i = Parts.Length - 1; i >= 0; i--)
            {
                var start = AreInTurn ? end - Parts[i].Total : 0;
                if (place < start + Parts[i].Total)
                    Parts[i].MoveTo(Math.Max(0, place - start), isBack);
                end = start;
            }
            return;
        }
        var begin = 0.0;
        foreach (var part in Parts)
        {
            if (place >= begin - Hair && !part._hasArrived)
                part.MoveTo(place - begin);
            if (AreInTurn)
                begin += part.Total;
        }
    }
}
