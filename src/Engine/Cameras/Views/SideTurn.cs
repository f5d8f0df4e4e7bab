using static Engine.Cameras.ViewSpace;

namespace Engine.Cameras;

/// Circles the target to a free side if something hides it, and begins early where the target runs round a corner.
internal sealed class SideTurn(ViewSpace space)
{
    /// The camera reacts only after so long: an obstacle may soon be past.
    private const float HiddenSecondsBeforeTurn = 0.2f;

    /// The search for a free side: degrees for each step, and the most steps.
    private const float TurnStep = 8;
    private const int MostSteps = 7;
    private const int StepsPastCounter = 3;

    /// Metres on both sides of the target's knees that must not be hidden by a counter, whose top protrudes.
    private const float CounterRoom = 0.8f;
    private const float TurnSeconds = 0.25f;
    private const float EarlyTurnSeconds = 0.5f;

    /// Seconds by which the target's run is predicted, and the most metres. A target that moves farther has leapt.
    private const float Foresight = 0.6f;
    private const float MostForeseen = 5;

    private const float StandingSpeed = 0.4f;

    private float _hiddenSeconds;
    private Vector3? _lastTarget;

    public ViewRule Rule { get; } = new("round the target to its free side");
    public bool IsResting => MathF.Abs(Rule.Value) < TurnStep / 2;

    /// Whether the target has been hidden for long, and no side is free.
    public bool IsStuck => _hiddenSeconds > HiddenSecondsBeforeTurn * 2 && MathF.Abs(Rule.Value) < 1;

    public void Reset()
    {
        Rule.Reset();
        _hiddenSeconds = 0;
        _lastTarget = null;
    }

    /// A target that moves a little still stands: only a player who runs or fights must not feel how the camera comes nearer.
    public bool Stands(Vector3 target, float delta) =>
        _lastTarget is { } before && Vector3.Distance(before, target) <= StandingSpeed * delta;

    public Place ToFreeSide(Vector3 target, Place wanted, bool stands, float returnSeconds, float delta)
    {
        var eye = wanted.Position;
        var isAmidClutter = space.IsAmidClutter(eye);
        var isFree = !isAmidClutter && !IsInQuay(target, eye) && space.IsFree(target, eye);
        var hasCounter = isFree && stands && IsBehindCounter(target, eye);
        var soon = isFree ? Foresee(target, delta) : Vector3.Zero;
        _lastTarget = target;
        isFree = isFree && (soon == Vector3.Zero || space.IsFree(target + soon, eye + soon));
        // A stall counts for half, because a running target has soon passed it.
        _hiddenSeconds = isFree && !hasCounter ? 0 : _hiddenSeconds + (isAmidClutter ? delta / 2 : delta);
        var turn =
            _hiddenSeconds < (soon == Vector3.Zero ? HiddenSecondsBeforeTurn : HiddenSecondsBeforeTurn / 2)
                ? (_hiddenSeconds > 0 ? Rule.Value : 0)
                : FreeTurn(target + soon, eye + soon, hasCounter);
        var seconds =
            turn == 0 ? returnSeconds / 2
            : soon == Vector3.Zero ? TurnSeconds
            : EarlyTurnSeconds;
        Rule.Follow(turn, seconds, delta);
        return new(Around(target, eye, Rule.Value), Quaternion.Angles(0, Rule.Value, 0) * wanted.Rotation);
    }

    /// The target's predicted movement, up to the first wall.
    private Vector3 Foresee(Vector3 target, float delta)
    {
        if (_lastTarget is not { } before || delta <= 0)
            return Vector3.Zero;
        var way = (target - before).Flat * (Foresight / delta);
        var length = way.Length();
        if (length is < Shoulder or > MostForeseen * 2)
            return Vector3.Zero;
        way /= length;
        length = Math.Min(length, MostForeseen);
        if (Current.Physics.Cast(new(target, way), length + Shoulder, space.Obstacles, out var wall))
            length = wall.Distance - Shoulder;
        return way * Math.Max(length, 0);
    }

    /// Degrees round the target to the nearest place from which it is in sight; 0 when there is none. The chosen side is kept for a while.
    private float FreeTurn(Vector3 target, Vector3 eye, bool hasCounter)
    {
        var side = Rule.Value < 0 ? -TurnStep : TurnStep;
        var nearest = 0f;
        var most = hasCounter ? StepsPastCounter : MostSteps;
        for (var step = 1; step <= most + 1; step++)
        {
            if (step <= most && Takes(side * step) || step > 1 && Takes(-side * (step - 1)))
                return nearest;
        }
        return nearest;

        // Returns true when the search can end. After a free place with an obstacle right before the camera it continues: a little farther
        // round, the obstacle may be out of the picture.
        bool Takes(float turn)
        {
            var place = Around(target, eye, turn);
            if (nearest != 0 && nearest * turn < 0 || !IsOpen(place))
                return false;
            var isClear = space.CountAtLens(target, place) < Quarter;
            if (nearest == 0 || isClear)
                nearest = turn;
            return isClear;
        }

        // The place must not be inside a house, which the line of sight alone would allow.
        bool IsOpen(Vector3 place) =>
            space.IsFree(target, place)
            && !space.IsAmidClutter(place)
            && !(hasCounter && IsBehindCounter(target, place))
            && !Current.Physics.Cast(new(target, place - target), Vector3.Distance(target, place), space.Obstacles, out _);
    }

    /// A counter may hide the legs of a running target, but not for long those of a standing one.
    private bool IsBehindCounter(Vector3 target, Vector3 eye)
    {
        var knees = target - Vector3.Up * Knees;
        var aside = Vector3.Cross(Vector3.Up, target - eye).Normalized * CounterRoom;
        return space.Clutter != default && (Hides(knees) || Hides(knees + aside) || Hides(knees - aside));

        bool Hides(Vector3 point) =>
            Current.Physics.Cast(new(eye, point - eye), Vector3.Distance(eye, point), space.Clutter, out var counter)
            && IsWide(counter.Collider!);
    }

    /// Whether the camera is inside a quay or terrace that is too high to look over. From there the ground would not be drawn.
    private bool IsInQuay(Vector3 target, Vector3 eye) =>
        Current.Physics.Cast(new(target, eye - target), Vector3.Distance(target, eye), space.Ground, out var face)
        && MathF.Abs(face.Normal.Y) < Level
        && Current.Physics.Cast(new(eye with { Y = target.Y + HighestQuay }, Vector3.Down), HighestQuay, space.Ground, out var top)
        && top.Normal.Y > Level
        && top.Point.Y > MathF.Max(eye.Y, target.Y + LowTop);

    private static Vector3 Around(Vector3 target, Vector3 eye, float degrees) => target + (eye - target).Turned(degrees);
}
