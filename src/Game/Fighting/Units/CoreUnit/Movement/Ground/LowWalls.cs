namespace Korrin.Units.CoreUnit;

/// Tells what a hero may run up from what he jumps over. Below an awning he simply stops.
public sealed class LowWalls
{
    /// Seconds before it would touch it.
    private const float LookAhead = 0.14f;

    /// Metres above the feet where a wall run feels the wall, or ends.
    private const float AboveFeet = 0.1f;

    /// Metres behind the front of it, where its top is felt; and once more, for a car's windows lean before its flat roof.
    private const float OnTop = 0.15f;
    private const float OnRoof = 0.5f;

    /// Metres: so near behind the front it may rise again, as a car does behind its boot, and the leap goes over both.
    private const float BehindBoot = 0.8f;

    /// Degrees from straight ahead, and from upright: a wall must be run at, and be no steeper on top than a windscreen.
    private const float MaxAngle = 50;
    private const float TopMaxAngle = 38;

    /// Metres: a rail that leads on so far ahead and is so thin is no thing to leap over, for the leap would end on it.
    private const float RailLength = 1.2f;
    private const float RailWidth = 0.3f;

    /// Metres: behind a rail there is ground, and the leap goes so much higher that nobody comes down on it.
    private const float BehindRail = 1;
    private const float OverRail = 0.35f;

    /// Metres: so high it leaps on to what holds it and is no wall to run up, as a van or the edge of a pier.
    private const float HighestLedge = 2.6f;

    /// Metres that the face of such a thing may lie behind what holds it.
    private const float LedgeSetback = 0.4f;

    /// The room that must be free above what it jumps over, in its own heights.
    private const float Headroom = 1.1f;

    /// In heights and radii of the body: where a wall run would feel an overhang, and end.
    private const float OverhangReach = 6;
    private const float OverhangOffset = 2;

    /// Heights of the body: a shorter run is only a hop off the wall, again and again.
    private const float LeastRun = 2;

    /// Eaves that reach no further out it gets round, storey by storey, but not an awning, which hangs so near above.
    private const float EavesOffset = 5.3f;
    private const float AwningReach = 1.4f;

    /// Metres: each storey may stand out over the one below, and so near behind the eaves there is a wall again.
    private const float WidestEaves = 1.5f;
    private static readonly Vector3 BelowEaves = new(0, 0.3f, 0);

    /// The share of it that must look down: a gable that leans out over the street is a wall.
    private const float LeastCeiling = 0.5f;

    /// Seconds of rest after which it tries again where a leap or a run up a wall has led nowhere.
    private const float Patience = 1.5f;

    private readonly IUnit _unit;
    private readonly GroundedMovementSettings _settings;
    private Vector3 _from;
    private Vector3 _way;
    private double _triedAt = double.NegativeInfinity;

    public LowWalls(IUnit unit, GroundedMovementSettings settings)
    {
        _unit = unit;
        _settings = settings;
        if (unit.IsPlayer() && settings.VaultSkill is { } skill)
            unit.CombatManager.ActiveSkills?.Add(skill);
    }

    private Layers Ground => _unit.Movement.Settings.WalkableLayer;

    /// The height below which nothing needs a jump.
    private float StepHeight => _unit.Body.CharacterController.StepHeight;

    /// Whether a wall is one to run up: higher than what it would jump over, down to the ground, and with nothing that juts out above.
    public bool IsForRunning(in Hit wall) =>
        IsThere(wall, _settings.VaultHeight)
        && IsThere(wall, AboveFeet)
        && !HasOverhang(_unit, LeastRun)
        && !HasLedNowhere(_unit.State.MoveDirection.ToVector3());

    /// Whether an awning or a wide roof is above: a run up there would end at once, or after so many of the body's heights.
    public static bool HasOverhang(IUnit unit, float within = 0)
    {
        return IsBelow(AwningReach, OverhangOffset, out _)
            || (
                IsBelow(OverhangReach + within, OverhangOffset, out _)
                && IsBelow(OverhangReach + within, EavesOffset, out var eaves)
                && !unit.Detector.HasSurface(out _, eaves.Point - unit.Body.Position - BelowEaves, unit.Body.Forward, WidestEaves)
            );

        bool IsBelow(float reach, float offset, out Hit above) =>
            unit.Detector.HasWallUpperBody(out above, reach, -offset * unit.Body.Radius) && above.Normal.Y < -LeastCeiling;
    }

    public bool TryVault(Vector2 moveDirection, bool isHeld)
    {
        if (_settings.VaultSkill is not { } model || !_unit.IsPlayer() || !_unit.State.IsOnGround)
            return false;
        if (_unit.CombatManager is not { ActiveSkills: { HasRunningSkill: false } skills, SkillTaskManager: { } tasks })
            return false;
        var ahead = moveDirection.ToVector3().Normalized;
        if (Vector3.Angle(ahead, _unit.Body.Forward) > MaxAngle || HasLedNowhere(ahead))
            return false;
        if (
            !TryFeelTop(_unit.Body.Position, ahead, out var height)
            && !(isHeld && (TryFeelTopBeside(ahead, out height) || TryFeelLedge(ahead, out height)))
        )
            return false;
        Remember(ahead);
        return tasks.StartSkill(skills.Get(model), ButtonState.None, [height]) is SkillLaunchStatus.Success;
    }

    /// Keeps in mind where it leaves the ground, and which way.
    public void Remember(Vector3 way) => (_from, _way, _triedAt) = (_unit.Body.Position, way, Clock.Now);

    /// Whether it is still where it last left the ground. As long as the player pushes on there it stands: over and over it would jump
    /// on the spot, as between two houses.
    private bool HasLedNowhere(Vector3 way)
    {
        if (
            way.IsZero()
            || Clock.Now - _triedAt >= Patience
            || Vector3.Distance(_unit.Body.Position, _from) >= _unit.Body.Radius
            || Vector3.Angle(way, _way) > MaxAngle
        )
            return false;
        _triedAt = Clock.Now;
        return true;
    }

    private bool IsThere(in Hit wall, float height) =>
        _unit.Detector.HasRayHit(
            new(_unit.Body.Position + Vector3.Up * height, -wall.Normal.Flat),
            wall.Distance + _unit.Body.Radius + Setback(wall, height),
            Ground
        );

    /// How much further off a steep roof is at that height: it leans away, and is still too steep to walk on.
    private float Setback(in Hit wall, float height)
    {
        var slope = Vector3.Angle(wall.Normal, Vector3.Up);
        var isRoof = slope < 90 && slope > _unit.Body.CharacterController.SteepestSlope;
        return isRoof ? MathF.Max(0, height) / MathF.Tan(float.Radians(slope)) : 0;
    }

    /// Feels how high that is which holds it by a shoulder, as a car's corner does. Above that its whole width must be free.
    private bool TryFeelTopBeside(Vector3 ahead, out float height)
    {
        height = 0;
        var feet = _unit.Body.Position;
        var radius = _unit.Body.Radius;
        var above = feet + Vector3.Up * (_settings.VaultHeight + radius) - ahead * radius;
        var shoulder = ahead.Turned(90) * radius;
        return !_unit.Detector.HasSphereHit(new(above, ahead), radius, 2 * radius, Ground)
            && (TryFeelTop(feet + shoulder, ahead, out height) || TryFeelTop(feet - shoulder, ahead, out height));
    }

    /// Feels how high that is which holds it, though it hangs above the ground, or is higher than what it jumps over.
    private bool TryFeelLedge(Vector3 ahead, out float height)
    {
        var shoulder = ahead.Turned(90) * _unit.Body.Radius;
        return TryFeelLedge(Vector3.Zero, ahead, out height)
            || TryFeelLedge(shoulder, ahead, out height)
            || TryFeelLedge(-shoulder, ahead, out height);
    }

    private bool TryFeelLedge(Vector3 aside, Vector3 ahead, out float height)
    {
        height = 0;
        var detector = _unit.Detector;
        var (feet, radius, tall) = (_unit.Body.Position, _unit.Body.Radius, _unit.Body.Height);
        var canRunUp = _unit.Movement.Settings is { EnableWallRunning: true } or { EnableClimbing: true };
        if (canRunUp && detector.HasWallForward(out var wall) && IsForRunning(wall))
            return false;
        var above = feet + aside + Vector3.Up * HighestLedge + ahead * (radius + OnRoof);
        if (
            !detector.HasRayHit(new(above, Vector3.Down), HighestLedge - StepHeight, Ground, out var top)
            || !MovementUtility.IsWalkable(top)
        )
            return false;
        var rise = top.Point.Y - feet.Y;
        // A stall is open between its counter and its roof.
        if (Vector3.Angle(top.Normal, Vector3.Up) > TopMaxAngle || !HasFace(rise) || !HasFace(MathF.Min(rise, _settings.VaultHeight)))
            return false;
        var head = feet + Vector3.Up * (tall - radius) - ahead * OnTop;
        if (
            detector.HasSphereHit(new(head, Vector3.Up), radius, rise + OnTop, Ground)
            || detector.HasSphereHit(new(head + Vector3.Up * (rise + OnTop), ahead), radius, radius + OnRoof, Ground)
        )
            return false;
        height = rise;
        return true;

        bool HasFace(float below) =>
            detector.HasRayHit(new(feet + aside + Vector3.Up * (below - OnTop), ahead), radius + LedgeSetback, Ground, out var face)
            && Vector3.Angle(-face.Normal.Flat, ahead) <= MaxAngle
            && MovementUtility.IsWalkable(face);
    }

    /// Feels how high that is which it is about to run into.
    private bool TryFeelTop(Vector3 feet, Vector3 ahead, out float height)
    {
        height = 0;
        var detector = _unit.Detector;
        var body = _unit.Body;
        var reach = body.Radius + body.HorizontalVelocity.Length() * LookAhead;
        if (!detector.HasRayHit(new(feet + Vector3.Up * StepHeight, ahead), reach, Ground, out var front))
            return false;
        if (Vector3.Angle(-front.Normal.Flat, ahead) > MaxAngle || !MovementUtility.IsWalkable(front))
            return false;
        height = MathF.Max(HeightOf(feet, ahead, front, OnTop), HeightOf(feet, ahead, front, OnRoof));
        if (height == 0)
            return false;
        height = MathF.Max(height, HeightOf(feet, ahead, front, BehindBoot));
        return true;
    }

    /// 0 where there is nothing to leap over.
    private float HeightOf(Vector3 feet, Vector3 ahead, in Hit front, float behindFront)
    {
        var detector = _unit.Detector;
        var body = _unit.Body;
        var highest = Vector3.Up * _settings.VaultHeight;
        var before = ahead * (front.Distance - OnTop);
        var over = ahead * (front.Distance + behindFront);
        if (detector.HasRayHit(new(feet + highest, ahead), over.Length() + body.Radius, Ground))
            return 0;
        if (!detector.HasRayHit(new(feet + highest + over, Vector3.Down), _settings.VaultHeight - StepHeight, Ground, out var top))
            return 0;
        // Only what rises steeply counts: stairs and slopes do too, but little at a time. Nobody walks up a window.
        if (
            detector.HasRayHit(new(feet + highest + before, Vector3.Down), _settings.VaultHeight, Ground, out var foot)
            && top.Point.Y - foot.Point.Y < StepHeight
            && Vector3.Angle(foot.Normal, Vector3.Up) <= body.CharacterController.SteepestSlope
        )
            return 0;
        var height = top.Point.Y - feet.Y;
        if (IsTop(ahead * RailLength) && !IsTop(ahead.Turned(90) * RailWidth) && !IsTop(ahead.Turned(-90) * RailWidth))
            return 0;
        if (!IsTop(ahead * RailWidth * 2) && HasGroundBehind(height))
            height += OverRail;
        var isFlat = Vector3.Angle(top.Normal, Vector3.Up) <= TopMaxAngle;
        return isFlat && !detector.HasRayHit(new(top.Point + Vector3.Up * OnTop, Vector3.Up), body.Height * Headroom, Ground) ? height : 0;

        bool HasGroundBehind(float depth) =>
            detector.HasRayHit(new(top.Point + ahead * BehindRail + Vector3.Up * OnTop, Vector3.Down), depth + OnTop + StepHeight, Ground);
        bool IsTop(Vector3 aside) => detector.HasRayHit(new(top.Point + aside + Vector3.Up * OnTop, Vector3.Down), OnTop * 2, Ground);
    }
}
