namespace Korrin.Units;

/// Takes a companion over gaps and up on roofs where no way leads: in one great leap.
public sealed class CompanionLeap(IUnit unit)
{
    /// Seconds without a way until it jumps.
    private const float Patience = 0.6f;
    /// Metres: nearer than that it walks, and the ground beside its goal is looked for so far up and down.
    private const float Shortest = 3, GroundReach = 2.5f;
    /// Metres above the higher end, and metres a second.
    private const float Apex = 3, Speed = 26;
    private const float ShortestTime = 0.7f, LongestTime = 1.8f;
    private const string AirTrigger = "Fall";
    private static readonly Layers Ground = Layers.Of("stage", "Environment");
    private static readonly UnitAttribute[] Marks = [UnitAttributesUtility.Evading, UnitAttributesUtility.InAir];

    private readonly CoroutineContainer _flight = new();
    private double _lostSince = double.PositiveInfinity;

    public bool IsGoing => _flight.IsPlaying;

    /// Asked as long as it wants to go there. True while it is in the air.
    public bool TryGo(Vector3 goal, bool hasWay)
    {
        if (IsGoing) return true;
        if (hasWay || !unit.Body.IsGrounded || Vector3.Distance(goal, unit.Body.Position) < Shortest) _lostSince = double.PositiveInfinity;
        else if (double.IsInfinity(_lostSince)) _lostSince = Clock.Now;
        return Clock.Now > _lostSince + Patience && TryBegin(unit.Body.Position, goal);
    }

    public bool TryBegin(Vector3 from, Vector3 goal)
    {
        _lostSince = double.PositiveInfinity;
        if (!unit.CanMove || unit.CombatManager.ActiveSkills is { HasRunningSkill: true } || !TryFindGround(goal, out var ground)) return false;
        _flight.Start(Fly(from, ground));
        return true;
    }

    public void Stop() => _flight.Stop();

    private static bool TryFindGround(Vector3 goal, out Vector3 ground)
    {
        var isThere = Physics.Cast(new(goal + Vector3.Up * GroundReach, Vector3.Down), GroundReach * 2, Ground, out var hit);
        ground = hit.Point;
        return isThere;
    }

    private Routine Fly(Vector3 from, Vector3 to)
    {
        var (body, seconds) = (unit.Body, Math.Clamp(Vector3.Distance(from, to) / Speed, ShortestTime, LongestTime));
        var top = MathF.Max(from.Y, to.Y) + Apex;
        unit.Movement.StopMove();
        unit.State.Attributes.TryApply(Marks);
        body.Gravity = false;
        unit.Animator.SetIsGrounded(false);
        unit.Animator.Driver.SetTrigger(AirTrigger);
        try
        {
            for (var time = 0f; time < seconds; time += Clock.Delta)
            {
                var share = time / seconds;
                var place = Vector3.Lerp(from, to, share * share * (3 - 2 * share));
                // Up before it goes ahead, so that it clears the edge.
                place.Y = share < 0.5f ? float.Lerp(from.Y, top, 1 - (1 - share * 2) * (1 - share * 2)) : float.Lerp(top, to.Y, (share * 2 - 1) * (share * 2 - 1));
                body.Transform.Position = place;
                unit.Movement.LookAtTarget(to with { Y = place.Y }, ignoreState: true);
                yield return Wait.Frame;
                if (!unit.IsExist) yield break;
            }
            body.Transform.Position = to;
        }
        finally
        {
            if (unit.IsExist)
            {
                unit.Animator.SetIsGrounded(true);
                body.Gravity = true;
                body.Velocity = Vector3.Zero;
                unit.State.Attributes.TryRemove(Marks);
            }
        }
    }
}
