namespace Korrin.Units.CoreUnit;

/// Leads a hero past what holds him: a lamp, or whatever stands before a house along which he runs.
public sealed class WayRound(IUnit unit)
{
    /// How far he goes aside for it at most, in radii of his body. Whoever runs up to a counter wants to stay there.
    private const float Farthest = 2.3f;
    private const float Step = 0.2f;

    /// Metres for who has something at his other shoulder, so near, and can't slide past.
    private const float FarthestFromWall = 2.4f;
    private const float WallReach = 0.4f;

    /// Metres that he goes back for it, at most: between a wall and a barrel there is no way aside.
    private const float FarthestBack = 1.2f;

    /// Metres that must be free ahead from where he gets to, and that he may be off there.
    private const float Ahead = 0.8f;
    private const float Near = 0.15f;

    /// Seconds that it may take, and between two looks for a way. After one he tries anew only later, or when the stick turns by so many degrees.
    private const float Longest = 0.6f;
    private const float Pause = 0.2f;
    private const float Patience = 1.5f;
    private const float OtherWay = 20;

    /// The share of his width that he feels with, or he would feel the wall that he runs along.
    private const float Width = 0.9f;

    private Vector3? _goal;
    private Vector3 _way;
    private double _since;
    private double _nextTry;

    /// The velocity that gets him past what holds him, or the one he has.
    public Vector3 Lead(Vector3 velocity, bool isHeld)
    {
        var way = velocity.Flat.Normalized;
        if (way.IsZero() || Vector3.Angle(way, _way) > OtherWay)
            (_goal, _way, _nextTry) = (null, way, 0);
        if (!unit.IsPlayer() || way.IsZero())
            return velocity;
        // Whoever walks wants to look at it.
        if (_goal is null && isHeld && velocity.Length() > unit.Movement.WalkSpeed && Clock.Now >= _nextTry)
        {
            _goal = FindGoal(way);
            _since = Clock.Now;
            _nextTry = Clock.Now + (_goal is null ? Pause : Patience);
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
