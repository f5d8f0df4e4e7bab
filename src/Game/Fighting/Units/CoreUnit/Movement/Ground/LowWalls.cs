namespace Korrin.Units.CoreUnit;

/// Distinguishes walls that a hero runs up from obstacles that the hero leaps over. Under a low overhang the hero simply stops.
public sealed class LowWalls
{
    /// Seconds before the collision at which the obstacle is detected.
    private const float LookAhead = 0.14f;

    /// Metres above the feet where a wall run needs the wall.
    private const float AboveFeet = 0.1f;

    /// Metres behind the front of an obstacle where its top is measured. The second value is for cars, whose windscreen leans before the
    /// flat roof.
    private const float OnTop = 0.15f;
    private const float OnRoof = 0.5f;

    /// Metres behind the front where an obstacle may rise again, as a car does behind its boot. The leap clears both heights.
    private const float BehindBoot = 0.8f;

    /// The greatest angle in degrees between the movement and the obstacle.
    private const float MaxAngle = 50;

    /// The greatest slope of the obstacle's top in degrees, which is that of a windscreen.
    private const float TopMaxAngle = 38;

    /// Metres. An obstacle that is this long in the direction of movement and this thin is a rail. The unit does not leap over it, because
    /// the leap would end on the rail.
    private const float RailLength = 1.2f;
    private const float RailWidth = 0.3f;

    /// Metres behind a rail where the ground is searched for.
    private const float BehindRail = 1;

    /// Additional metres of the leap over a rail, so that the unit does not land on it.
    private const float OverRail = 0.35f;

    /// Metres. Obstacles up to this height that hold the unit are ledges to leap on to, such as a van or the edge of a pier, and not walls
    /// to run up.
    private const float HighestLedge = 2.6f;

    /// The greatest distance in metres between the edge that holds the unit and the face of the obstacle below it.
    private const float LedgeSetback = 0.4f;

    /// The free space that is needed above an obstacle, as a multiple of the body's height.
    private const float Headroom = 1.1f;

    /// Where a wall run would be stopped by an overhang: upwards in body heights, outwards in body radii.
    private const float OverhangReach = 6;
    private const float OverhangOffset = 2;

    /// The least length of a wall run in body heights. A shorter one would only be a repeated hop off the wall.
    private const float LeastRun = 2;

    /// The greatest width of eaves that the unit can run round, storey by storey, in body radii.
    private const float EavesOffset = 5.3f;

    /// The height in body heights below which an overhang always stops the unit.
    private const float LowOverhangReach = 1.4f;

    /// Metres behind the edge of the eaves where the wall must continue, because each storey may stand out over the one below.
    private const float WidestEaves = 1.5f;
    private static readonly Vector3 BelowEaves = new(0, 0.3f, 0);

    /// The downward part of the normal from which a surface counts as an overhang. A gable that leans out over the street is still a wall.
    private const float LeastCeiling = 0.5f;

    /// Seconds until the unit tries again after a leap or a wall run that led nowhere.
    private const float RetrySeconds = 1.5f;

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

    /// Lower obstacles need no leap.
    private float StepHeight => _unit.Body.CharacterController.StepHeight;

    /// Whether the wall is suitable for a wall run: higher than VaultHeight, starting at the ground, and without an overhang above.
    public bool IsForRunning(in Hit wall) =>
        IsThere(wall, _settings.VaultHeight)
        && IsThere(wall, AboveFeet)
        && !HasOverhang(_unit, LeastRun)
        && !HasLedNowhere(_unit.State.MoveDirection.ToVector3());

    /// Whether a low overhang or wide eaves above would stop a wall run. `within` adds to the searched height, in body heights.
    public static bool HasOverhang(IUnit unit, float within = 0)
    {
        return IsBelow(LowOverhangReach, OverhangOffset, out _)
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

    /// Stores position and direction when the unit leaves the ground.
    public void Remember(Vector3 way) => (_from, _way, _triedAt) = (_unit.Body.Position, way, Clock.Now);

    /// Whether the unit is still at the place where it last left the ground. It then stands as long as the player pushes on. Otherwise it
    /// would jump on the spot repeatedly, for example between two houses.
    private bool HasLedNowhere(Vector3 way)
    {
        if (
            way.IsZero()
            || Clock.Now - _triedAt >= RetrySeconds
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

    /// The additional distance to a steep roof at this height. Such a roof leans away, but is too steep to walk on.
    private float Setback(in Hit wall, float height)
    {
        var slope = Vector3.Angle(wall.Normal, Vector3.Up);
        var isRoof = slope < 90 && slope > _unit.Body.CharacterController.SteepestSlope;
        return isRoof ? MathF.Max(0, height) / MathF.Tan(float.Radians(slope)) : 0;
    }

    /// Measures the height of an obstacle that holds the unit at one shoulder, for example the corner of a car. The full width above it
    /// must be free.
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

    /// Measures the height of an obstacle that holds the unit, but hangs above the ground or is higher than VaultHeight.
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
        // A market stall has no face between its counter and its roof.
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

    /// Measures the height of the obstacle ahead.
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

    /// The height of the obstacle; 0 if there is nothing to leap over.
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
        // Only a sudden rise counts. Stairs and slopes rise in small steps and can be walked on, but a car window cannot.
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
