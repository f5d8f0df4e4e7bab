namespace Korrin.Units;

/// Takes a unit to places that it cannot walk to. Companions leap over gaps, on to roofs and after a faster hero; enemies leap over low
/// walls.
public sealed class GreatLeap(IUnit unit)
{
    /// Seconds without a path until the unit leaps.
    private const float SecondsWithoutPath = 0.6f;

    /// The least length of a leap in metres.
    private const float Shortest = 3;

    /// Metres up and down in which the ground at the goal is searched for.
    private const float GroundReach = 2.5f;

    /// Metres a second.
    private const float Speed = 26;

    /// The least and the greatest duration of a leap in seconds.
    private const float ShortestTime = 0.7f;
    private const float LongestTime = 1.8f;

    /// The least distance to a wall in metres.
    private const float WallRoom = 1.5f;
    private const string AirTrigger = "Fall";
    private const string JumpTrigger = "Jump";
    private const string LandTrigger = "Land";

    /// The animation variant of the first trick among the jumps.
    private const int FirstTrick = 3;

    /// The animation variant of the landing that continues into a run.
    private const int RunningLanding = 1;

    private static readonly UnitAttribute[] LeapAttributes = [UnitAttributesUtility.Evading, UnitAttributesUtility.InAir];

    private readonly CoroutineContainer _flight = new();
    private double _lostSince = double.PositiveInfinity;

    public bool IsGoing => _flight.IsPlaying;

    private bool CanJump => unit.CanMove && unit.CombatManager.ActiveSkills is not { HasRunningSkill: true };

    /// Leaps to a goal if there is no path. Call it repeatedly while the unit wants to go there. Returns true while the unit is in the air.
    /// `first` limits the length of the first leap, and the unit goes on from there. Without ground at that point the leap is twice as
    /// long.
    public bool TryGo(Vector3 goal, bool hasWay, float first = float.PositiveInfinity)
    {
        if (IsGoing)
            return true;
        if (hasWay || !unit.State.IsOnGround || Vector3.Distance(goal, unit.Body.Position) < Shortest)
            _lostSince = double.PositiveInfinity;
        else if (double.IsInfinity(_lostSince))
            _lostSince = Clock.Now;
        return Clock.Now > _lostSince + SecondsWithoutPath && TryBeginTowards(goal, first);
    }

    public bool TryBegin(Vector3 from, Vector3 goal)
    {
        _lostSince = double.PositiveInfinity;
        if (!CanJump || !Ground.TryFind(goal, GroundReach, GroundReach, out var ground))
            return false;
        return TryJump(from, ground.Point, SecondsFor(from, ground.Point), ground.Point.Y, isOverRoofs: true);
    }

    /// Leaps to the future position of a moving leader, or to the land below it. `ahead` and `aside` are added if there is room. The way
    /// leads over roofs only with isOverRoofs.
    public bool TryFollow(Vector3 from, IUnit leader, Vector3 velocity, Vector3 ahead, Vector3 aside, bool isOverRoofs)
    {
        if (IsGoing)
            return true;
        if (!CanJump)
            return false;
        var seconds = SecondsFor(from, leader.Body.Position);
        var place = GoUntilWall(GoUntilWall(leader.Body.ColliderCenter, velocity * seconds + ahead), aside);
        return Ground.TryFind(place, 0, Ground.AnyDepth, out var ground)
            && !Ground.IsSea(ground)
            && Vector3.Distance(from, ground.Point) > Shortest
            && TryJump(from, ground.Point, seconds, leader.Body.Position.Y, isOverRoofs);
    }

    public void Stop() => _flight.Stop();

    private bool TryBeginTowards(Vector3 goal, float reach)
    {
        var from = unit.Body.Position;
        var way = goal - from;
        for (; reach < way.Length(); reach *= 2)
            if (TryBegin(from, from + way.AtMost(reach)))
                return true;
        return TryBegin(from, goal);
    }

    private static float SecondsFor(Vector3 from, Vector3 to) => Math.Clamp(Vector3.Distance(from, to) / Speed, ShortestTime, LongestTime);

    private static Vector3 GoUntilWall(Vector3 from, Vector3 way)
    {
        var length = way.Length();
        return Physics.Cast(new(from, way), length + WallRoom, Ground.Solid, out var wall)
            ? from + way.Normalized * MathF.Max(wall.Distance - WallRoom, 0)
            : from + way;
    }

    private bool TryJump(Vector3 from, Vector3 to, float seconds, float height, bool isOverRoofs)
    {
        if (Arc.FindFree(from, to, height, unit.Body.Height / 2, isOverRoofs ? Arc.Tries : 1) is not { } arc)
            return false;
        _flight.Start(Fly(arc, seconds));
        return true;
    }

    private Routine Fly(Arc arc, float seconds)
    {
        var body = unit.Body;
        unit.Movement.StopMove();
        unit.State.Attributes.TryApply(LeapAttributes);
        body.Gravity = false;
        unit.Animator.SetIsGrounded(false);
        unit.Animator.Driver.SetTrigger(AirTrigger);
        Show(JumpTrigger, FirstTrick + RandomServiceProvider.GetDefault().Range(0, 3));
        try
        {
            for (var time = 0f; time < seconds; time += Clock.Delta)
            {
                body.Transform.Position = arc.At(time / seconds);
                unit.Movement.LookAtTarget(arc.To with { Y = body.Position.Y }, ignoreState: true);
                yield return Wait.Frame;
                if (!unit.IsExist)
                    yield break;
            }
            body.Transform.Position = arc.To;
            Show(LandTrigger, RunningLanding);
        }
        finally
        {
            if (unit.IsExist)
            {
                unit.Animator.SetIsGrounded(true);
                body.Gravity = true;
                body.Velocity = Vector3.Zero;
                unit.State.Attributes.TryRemove(LeapAttributes);
            }
        }
    }

    /// Plays a trick animation if the unit has it.
    private void Show(string trigger, int variant)
    {
        if (unit.Animator.Driver.Preset?.TriggerDurations.EntriesOf(trigger).Count > variant)
            unit.Animator.SetTrigger(trigger, variant);
    }

    /// A way through the air: up, ahead and down.
    private readonly record struct Arc(Vector3 From, Vector3 To, float Top)
    {
        /// Metres above the higher end for the least and the greatest height that is tried first.
        private const float Apex = 3;
        private const float HighestApex = 12;

        /// Metres that each further try is higher, if there is an obstacle.
        private const float Step = 8;
        public const int Tries = 5;
        private const int Pieces = 8;

        /// Finds a path of about the wanted height that is high enough for all obstacles. Null if a wall blocks the way.
        public static Arc? FindFree(Vector3 from, Vector3 to, float height, float middle, int tries)
        {
            var end = MathF.Max(from.Y, to.Y);
            var arc = new Arc(from, to, Math.Clamp(height, end + Apex, end + HighestApex));
            for (var i = 0; i < tries; i++, arc = arc with { Top = arc.Top + Step })
                if (arc.IsFree(Vector3.Up * middle))
                    return arc;
            return null;
        }

        public Vector3 At(float share)
        {
            // A leap up rises before it goes ahead, so that it clears the edge of a roof.
            var ahead = To.Y > From.Y + Apex ? share * share * (3 - 2 * share) : share;
            var height =
                share < 0.5f
                    ? float.Lerp(From.Y, Top, 1 - (1 - share * 2) * (1 - share * 2))
                    : float.Lerp(Top, To.Y, (share * 2 - 1) * (share * 2 - 1));
            return Vector3.Lerp(From, To, ahead) with { Y = height };
        }

        private bool IsFree(Vector3 middle)
        {
            var last = From + middle;
            for (var i = 1; i <= Pieces; i++)
            {
                var next = At(i / (float)Pieces) + middle;
                if (Physics.Cast(new(last, next - last), Vector3.Distance(last, next), Ground.Solid, out _))
                    return false;
                last = next;
            }
            return true;
        }
    }
}
