namespace Korrin.Units.CoreUnit;

/// Leads a hero past an obstacle, such as a lamp or an object in front of a house along which he runs.
public sealed class WayRound(IUnit unit)
{
    /// The greatest way to the side, in body radii. It is short, because a hero who runs up to a counter should stay there.
    private const float Farthest = 2.3f;

    /// Metres between two tested ways to the side.
    private const float Step = 0.2f;

    /// The greatest way to the side in metres when there is a wall at the other shoulder.
    private const float FarthestFromWall = 2.4f;

    /// Metres from the body within which a wall counts as being at a shoulder.
    private const float WallReach = 0.4f;

    /// The greatest way back in metres. Between a wall and a barrel there is no way to the side.
    private const float FarthestBack = 1.2f;

    /// Metres that must be free ahead of the new position.
    private const float Ahead = 0.8f;

    /// Metres to the new position at which it counts as reached.
    private const float Near = 0.15f;

    /// The greatest number of seconds on the way to the new position.
    private const float Longest = 0.6f;

    /// Seconds until the next search after one that found no way.
    private const float Pause = 0.2f;

    /// Seconds until the next search after one that found a way.
    private const float SearchPauseSeconds = 1.5f;

    /// Degrees. After a greater turn of the stick the next search can start at once.
    private const float OtherWay = 20;

    /// The share of the body's width that is used for casts. With the full width they would hit the wall along which the hero runs.
    private const float Width = 0.9f;

    private Vector3? _goal;
    private Vector3 _way;
    private double _since;
    private double _nextTry;

    /// The velocity that leads past the obstacle; without an obstacle the given one.
    public Vector3 Lead(Vector3 velocity, bool isHeld)
    {
        var way = velocity.Flat.Normalized;
        if (way.IsZero() || Vector3.Angle(way, _way) > OtherWay)
            (_goal, _way, _nextTry) = (null, way, 0);
        if (!unit.IsPlayer() || way.IsZero())
            return velocity;
        // A hero who only walks wants to stay in front of the object.
        if (_goal is null && isHeld && velocity.Length() > unit.Movement.WalkSpeed && Clock.Now >= _nextTry)
        {
            _goal = FindGoal(way);
            _since = Clock.Now;
            _nextTry = Clock.Now + (_goal is null ? Pause : SearchPauseSeconds);
        }
        if (_goal is not { } goal)
            return velocity;
        var left = (goal - unit.Body.Position).Flat;
        if (left.Length() < Near || Clock.Now - _since > Longest)
        {
            _goal = null;
            return velocity;
        }
        return left.Normalized * velocity.Length();
    }

    private Vector3? FindGoal(Vector3 way)
    {
        var right = way.Turned(90);
        var farthest = Farthest * unit.Body.Radius;
        var farthestRight = IsFree(Vector3.Zero, -right, WallReach) ? farthest : FarthestFromWall;
        var farthestLeft = IsFree(Vector3.Zero, right, WallReach) ? farthest : FarthestFromWall;
        for (var back = 0f; back <= FarthestBack; back += Step * 2)
        {
            var behind = -way * back;
            if (!IsFree(Vector3.Zero, -way, back))
                return null;
            for (var aside = Step; aside <= FarthestFromWall; aside += Step)
            {
                if (aside <= farthestRight && IsWay(behind, right * aside))
                    return unit.Body.Position + behind + right * aside;
                if (aside <= farthestLeft && IsWay(behind, -right * aside))
                    return unit.Body.Position + behind - right * aside;
            }
        }
        return null;

        bool IsWay(Vector3 behind, Vector3 aside) =>
            IsFree(behind, aside.Normalized, aside.Length()) && IsFree(behind + aside, way, behind.Length() + Ahead);
    }

    /// Whether nothing is there that is higher than half a step.
    private bool IsFree(Vector3 from, Vector3 way, float length)
    {
        var body = unit.Body;
        var foot = body.CharacterController.StepHeight / 2;
        var shape = Shape.Capsule(body.Radius * Width, body.Height - foot);
        var middle = body.Position + from + Vector3.Up * ((body.Height + foot) / 2);
        return !Physics.Sweep(shape, new(middle, way), length, unit.Movement.Settings.WalkableLayer, out _);
    }
}
