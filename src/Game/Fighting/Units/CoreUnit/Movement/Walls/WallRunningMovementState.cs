using static Korrin.Units.CoreUnit.UnitAttributesUtility;

namespace Korrin.Units.CoreUnit;

/// Runs along and up a wall. This part contains the run itself. It always ends with a jump.
public sealed partial class WallRunningMovementState : AbstractMovementState
{
    /// Degrees from which a leaning wall counts as a floor.
    private const float FlipWallAngle = 45;

    // The range for detecting the wall, in body radii.
    private const float WallReach = 3;
    private const float OverhangOffset = 2;

    /// The least upward part of the direction of a run that leads up.
    private const float LeastClimb = 0.3f;

    /// How exactly two walls must be at right angles: 0 exactly, 1 not at all.
    private const float SquareCorner = 0.8f;

    /// The greatest depth in metres of an object that stands out from the wall.
    private const float FarthestPillar = 1.5f;

    /// Metres in front of a surface where casts along it start.
    private const float CastMargin = 0.05f;

    /// The speed of returning to the wall, as a share of the run speed.
    private const float ReturnSpeed = 0.4f;

    /// Seconds without progress after which the run ends.
    private const float LongestHalt = 0.3f;

    /// The share of the expected way that counts as progress.
    private const float LeastProgress = 0.1f;

    /// The least speed of a run in metres a second. A standing body still trembles a little on a wall.
    private const float SlowestRun = 1;

    /// The unit must have moved at least ShortestLap metres within Lap seconds. When the stick points off the wall, it would otherwise run
    /// to and fro.
    private const float Lap = 0.8f;
    private const float ShortestLap = 1;

    private const float WholeRound = 360; // degrees

    /// Seconds at one wall of a corner, before it may turn back to the other.
    private const float ShortestStay = 1;
    private static readonly Vector3 AboveFeet = new(0, 0.1f, 0);

    /// Higher than the feet, because at the joint between two storeys a ray from the feet may pass into the house.
    private static readonly Vector3 AboveJoint = new(0, 0.4f, 0);
    private static readonly NameId WallRunSpeedKey = "WallRunSpeed";
    private static readonly NameId WallRunStateKey = "WallRunDirection";
    private static readonly NameId IsWallRunningKey = "IsWallRunning";
    private static readonly NameId WallRunningTriggerKey = "ForceWallRun";

    private readonly WallRunningMovementStateSettings _settings;
    private readonly IInputManager _inputs;
    private readonly Transform? _cameraTransform;

    /// The forward direction for the stick: that of the camera when the run took its direction.
    private Vector2 _cameraForward;
    private Vector3 _cachedSpeed;
    private Vector3 _cachedWallNormal;
    private Vector3 _previousWallNormal;
    private Vector3 _moveDirection;
    private Vector3 _lastExtraSurfaceOffset;

    /// The normal of the second wall in a corner, when the hero runs up the corner.
    private Vector3 _sideWall;
    private Vector3 _lastPosition;
    private Vector3 _lapFrom;
    private float _lapSince;
    private float _runSpeed;
    private float _stateRunningDuration;
    private float _turnedAt;
    private float _haltedSeconds;

    /// The remaining distance back to the wall in metres.
    private float _apart;
    private bool _jumpStarted;

    public WallRunningMovementState(
        IUnit unit,
        WallRunningMovementStateSettings settings,
        IInputManager inputs,
        ICameraManager cameraManager
    )
        : base(unit, cameraManager)
    {
        _settings = settings;
        _inputs = inputs;
        // Every hero gets the normal jump. The skills that pull the hero up the wall must be learnt.
        AddSkill(settings.JumpAwaySkill);
        _cameraTransform = cameraManager.MainCamera?.Transform;
    }

    private Vector3 CameraLook => _cameraTransform?.Forward ?? Body.Forward;
    private Vector2 JoystickInput => _inputs.Input.CurrentValue.Direction;

    public override void Enter()
    {
        Physics.LetMeet(UnitUtils.PlayerLayer, UnitUtils.EnvironmentDecorLayer, false);
        _stateRunningDuration = _turnedAt = _haltedSeconds = _apart = _lapSince = 0;
        _lapFrom = Body.Position;
        _jumpStarted = false;
        _lastExtraSurfaceOffset = _sideWall = _previousWallNormal = Vector3.Zero;
        _cameraForward = CameraLook.FromAbove;
        Remove(BeginWallRunningFromGround);
        ListenToButtons();

        // The run keeps the speed at which the hero arrived.
        _cachedSpeed = Body.Velocity;
        _moveDirection = _cachedSpeed.Normalized;
        _runSpeed = _cachedSpeed.Length();

        Animator.Driver.SetFloat(WallRunSpeedKey, 1);
        Animator.Driver.SetBool(IsWallRunningKey, true);
        Animator.Driver.SetTrigger(WallRunningTriggerKey);
        CameraManager.SetCamera(CameraType.GameClimb);
        foreach (var skill in _settings.SkillsToResetCooldown)
            Unit.CombatManager.ActiveSkills?.Get(skill)?.Reset();
        Animator.AnimatorEvent(AnimatorEventsConfig.ENABLE_HOVERBOARD_TRAILS);
        if (HasWall(out var wall))
            ShowDirection(_cachedSpeed, wall.Normal);
    }

    public override void Exit()
    {
        Physics.LetMeet(UnitUtils.PlayerLayer, UnitUtils.EnvironmentDecorLayer, true);
        _inputs.States.OnSetState -= SetWebSwingInputButtonState;
        Animator.Driver.SetBool(IsWallRunningKey, false);
        Animator.Driver.ResetTrigger(WallRunningTriggerKey);
        Animator.Driver.SetFloat(WallRunSpeedKey, 0);
        Animator.AnimatorEvent(AnimatorEventsConfig.DISABLE_HOVERBOARD_TRAILS);
    }

    protected override void Move(Vector2 moveDirection, Vector2 lookDirection, float speed)
    {
        // A stunned or thrown hero leaves the wall. After a light hit he runs on.
        if (!Unit.CanMove || Has(ThrownOff))
        {
            Remove(WallRunning);
            return;
        }
        // If the jump has ended without leaving the wall, for example under a roof, the wall run ends and the hero falls.
        if (_jumpStarted && !HasActiveSkills)
            Remove(WallRunning);
        if (_jumpStarted || HasActiveSkills || Clock.Scale == 0)
            return;
        if (TryInvokeWebZipJump() || TryInvokeWebSwingJump())
            return;
        var isHalted = IsHalted();
        if (isHalted && State.DisableMovementInput)
        {
            DropFromWall();
            return;
        }
        if (isHalted || GoesToAndFro())
        {
            RequestJump(isLostSurface: true, jumpOut: true, isEdge: false);
            return;
        }

        var rate = _runSpeed < _settings.RunSpeed ? _settings.MovementAcceleration : _settings.MovementFriction;
        _runSpeed = float.MoveTowards(_runSpeed, _settings.RunSpeed, rate * Clock.Delta);
        var velocity = RunOn(GetJoystickDirection());
        if (_jumpStarted)
            return;
        UpdateVelocity(velocity);
        _stateRunningDuration += Clock.Delta;
    }

    /// Whether the run has been stopped by an obstacle that the casts ahead did not find, for example by the second wall of a corner.
    private bool IsHalted()
    {
        var way = Vector3.Distance(Body.Position, _lastPosition);
        _lastPosition = Body.Position;
        // A player who lets go of the stick rests on the wall. Somebody else who holds the hero needs him on the ground.
        var rests = JoystickInput.IsZero() && !State.DisableMovementInput;
        var isStill = way <= MathF.Max(_cachedSpeed.Length(), SlowestRun) * Clock.Delta * LeastProgress;
        _haltedSeconds = isStill && !rests ? _haltedSeconds + Clock.Delta : 0;
        return _haltedSeconds > LongestHalt;
    }

    private bool GoesToAndFro()
    {
        if (_stateRunningDuration < _lapSince + Lap)
            return false;
        var isRunning = !JoystickInput.IsZero() && _cachedSpeed.Length() > SlowestRun;
        var lap = Vector3.Distance(Body.Position, _lapFrom);
        (_lapFrom, _lapSince) = (Body.Position, _stateRunningDuration);
        return isRunning && lap < ShortestLap;
    }

    /// Finds the wall at the feet, but above the base on which the wall stands.
    private bool HasWall(out Hit wall)
    {
        // The range is longer for runs along the wall, where the wall may stand back for a while.
        var reach =
            _moveDirection.Y < LeastClimb
                ? Body.Radius + FarthestPillar
                : Body.Radius * WallReach + _apart + _lastExtraSurfaceOffset.Length();
        var height = AboveFeet;
        if (!Unit.Detector.HasSurface(out wall, height, Body.Forward, reach))
        {
            height = AboveJoint;
            if (!Unit.Detector.HasSurface(out wall, height, Body.Forward, reach))
                return false;
        }
        wall = wall with { Point = wall.Point - height };
        return true;
    }

    /// The horizontal direction of the stick in the world.
    private Vector3 GetJoystickDirection()
    {
        _cameraForward = GetCameraForward();
        return CameraUtility.ConvertToCameraDirection(JoystickInput, _cameraForward).ToVector3().Normalized;
    }

    /// The camera's direction. A camera that follows automatically does not steer the run. A camera that the player turns steers it slowly.
    private Vector2 GetCameraForward()
    {
        var now = CameraLook.FromAbove;
        if (JoystickInput.IsZero())
            return now;
        if (!CameraManager.IsControlledByJoystick || Vector2.Distance(_cameraForward, now) <= _settings.MinimalCameraForwardDlt)
            return _cameraForward;
        return Vector2.MoveTowards(_cameraForward, now, _settings.CameraForwardUpdateSpeed * Clock.Delta);
    }

    /// Moves the body. Returns its new velocity.
    private Vector3 RunOn(Vector3 direction)
    {
        var forward = Body.Forward;
        var radius = Body.Radius;
        if (LowWalls.HasOverhang(Unit))
            return RequestJump(isLostSurface: true, jumpOut: true, isEdge: false);
        if (!HasWall(out var wall))
            return RequestJump(isLostSurface: true, jumpOut: false, isEdge: false);
        if (HasCorner(out var other))
        {
            if (_moveDirection.Y >= LeastClimb)
            {
                _sideWall = other.Normal.Flat.Normalized;
                _moveDirection = AlongCorner(_moveDirection);
            }
            else if (TryTurnIntoCorner(other.Normal.Flat.Normalized, out var next))
            {
                wall = next;
                forward = Body.Forward;
            }
        }
        _moveDirection = AlongEnd(_moveDirection);
        if (!GoesOn(_moveDirection) && !CanPassBlocker())
            return Vector3.Zero;

        if (!wall.Normal.IsNear(_cachedWallNormal) && !IsDithering(wall.Normal))
            FollowWall(wall.Normal);
        CalculateSurfaceOffset(wall);
        var target = wall.Point - forward * (_settings.WallOffset + radius) + _lastExtraSurfaceOffset;
        return _runSpeed == 0 || direction.IsZero() ? Slow(target, wall.Normal) : Run(target, wall.Normal, direction);
    }

    /// Whether the wall continues in this direction.
    private bool GoesOn(Vector3 way) =>
        Unit.Detector.IsSurfaceOnWallDetected(out _, way, Body.Forward, -OverhangOffset * Body.Radius * Body.Forward);

    /// Turns a run that leads up straight up when the wall ends at the side.
    private Vector3 AlongEnd(Vector3 run) => run.Y >= LeastClimb && !GoesOn(run) ? Vector3.Up : run;

    /// Handles the end of the wall ahead, and objects on the wall. Returns false if the run has ended.
    private bool CanPassBlocker()
    {
        var behindFront = WallReach * Body.Radius * Body.Forward;
        var isBlocked = Unit.Detector.IsSurfaceOnWallDetected(out var blocker, _moveDirection, -_moveDirection, behindFront);
        // A run that leads up can cross the steepest roof, and a wall that is too thin to have a roof.
        if (_moveDirection.Y >= LeastClimb || (isBlocked && Vector3.Angle(Vector3.Up, blocker.Normal) <= _settings.MaxAngleToJumpOnRoof))
        {
            if (isBlocked && GoesOnAbove(blocker.Point))
                return true;
            RequestRoofJump();
            return false;
        }
        if (!isBlocked)
        {
            RequestJump(isLostSurface: true, jumpOut: true, isEdge: false);
            return false;
        }
        if (
            MathF.Min(Vector3.Angle(Vector3.Right, blocker.Normal), Vector3.Angle(-Vector3.Right, blocker.Normal))
            <= _settings.MaxAngleToEdgeJump
        )
        {
            RequestJump(isLostSurface: false, jumpOut: false, isEdge: true);
            return false;
        }
        if (Vector3.Angle(-blocker.Normal, CameraLook) < _settings.MaxSurfaceInclinationAngle)
            return true;
        RequestJump(isLostSurface: true, jumpOut: true, isEdge: false);
        return false;
    }

    /// Whether the wall continues above a surface that looks like a roof. It may be only a joint, for example between a stone storey and a
    /// timbered one.
    private bool GoesOnAbove(Vector3 roof)
    {
        var forward = Body.Forward;
        var outside = WallReach * Body.Radius;
        var height = roof.Y - Body.Position.Y + Body.Height / 2;
        var depth = Vector3.Dot(roof - Body.Position, forward);
        return Unit.Detector.HasSurface(out _, Vector3.Up * height - forward * outside, forward, outside + depth);
    }

    /// Finds another wall beside the run that stands out too far to run over.
    private bool HasCorner(out Hit other)
    {
        other = default;
        var side = _moveDirection.Without(Body.Forward).Flat;
        return !side.IsZero()
            && Unit.Detector.HasSurface(out other, AboveFeet - Body.Forward * FarthestPillar, side.Normalized, Body.Radius * WallReach)
            && MathF.Abs(other.Normal.Y) <= LeastClimb
            && MathF.Abs(Vector3.Dot(other.Normal, Body.Forward)) <= SquareCorner;
    }

    /// During a run along one wall, turns up a second wall as soon as that is near enough.
    private bool TryTurnIntoCorner(Vector3 normal, out Hit wall)
    {
        var reach = Body.Radius + _settings.WallOffset + _runSpeed * Clock.Delta;
        if (!Unit.Detector.HasSurface(out wall, AboveFeet, -normal, reach))
            return false;
        wall = wall with { Point = wall.Point - AboveFeet };
        FaceWall(wall.Normal);
        _sideWall = Vector3.Zero;
        _moveDirection = Vector3.Up;
        return true;
    }

    private Vector3 Slow(Vector3 target, Vector3 normal)
    {
        _cachedSpeed = _cachedSpeed.Without(normal);
        var velocity = Vector3.MoveTowards(_cachedSpeed, Vector3.Zero, _settings.StopMovementSpeed * Clock.Delta);
        Body.MoveTo(target + velocity);
        return velocity;
    }

    private Vector3 Run(Vector3 target, Vector3 normal, Vector3 direction)
    {
        if (!normal.HasLength || Vector3.Angle(normal, Vector3.Up) < FlipWallAngle)
            return RequestJump(isLostSurface: true, jumpOut: false, isEdge: false);

        // Turns the direction on to the wall: towards the wall becomes up. The stick never leads down.
        var steered = Quaternion.Between(-Body.Forward, Vector3.Down) * direction;
        steered.Y = steered.Y.Clamped01;
        var share = _settings.LockDirection
            ? _settings.UnlockDirectionPattern.At(_stateRunningDuration / _settings.UnlockDirectionDuration)
            : 1;
        var run = (share * steered + (1 - share) * _cachedSpeed.Normalized).Without(normal).Normalized;
        if (_sideWall.HasLength)
            run = AlongCorner(run);
        run = AlongEnd(run);
        if (_settings.ModifyYMovement)
            run = run.SetYAxis(run.Y * _settings.YMovementFactor.At(run.Y)).Normalized;

        var velocity = run * _runSpeed;
        ShowDirection(velocity, normal);
        Body.ForceMoveTo(ComeBack(target) + velocity * Clock.Delta);
        return velocity;
    }

    /// In a corner the run goes straight up, or out of the corner again, but not into the second wall.
    private Vector3 AlongCorner(Vector3 run)
    {
        if (Vector3.Dot(run, _sideWall) >= 0 || !Unit.Detector.HasSurface(out _, AboveFeet, -_sideWall, Body.Radius * WallReach))
        {
            _sideWall = Vector3.Zero;
            return run;
        }
        var along = run.Without(_sideWall);
        return along.Y > LeastClimb ? along.Normalized : Vector3.Up;
    }

    /// Whether the run keeps turning between two walls. In an obtuse corner the cast from one wall may find the other.
    private bool IsDithering(Vector3 normal) => normal.IsNear(_previousWallNormal) && _stateRunningDuration - _turnedAt < ShortestStay;

    /// Turns with the wall and keeps the direction. A run that leads up continues up, also round an obtuse corner.
    private void FollowWall(Vector3 normal)
    {
        var turn = Vector3.Angle(Body.Forward.Flat, -normal.Flat, Vector3.Up);
        var ahead = _cameraForward.ToVector3().Turned(turn);
        FaceWall(normal);
        // The direction gradually turns upwards. Otherwise the hero would run round a round building for ever.
        _cameraForward = Vector3.Lerp(ahead, Body.Forward, MathF.Abs(turn) / WholeRound).Normalized.FromAbove;
    }

    private void FaceWall(Vector3 normal)
    {
        _previousWallNormal = _cachedWallNormal;
        _turnedAt = _stateRunningDuration;
        _cachedWallNormal = normal;
        Body.Forward = -normal.Flat;
        _cameraForward = CameraLook.FromAbove;
    }

    /// Moves the run outwards round an obstacle ahead. The nearer the obstacle, the greater the offset.
    private void CalculateSurfaceOffset(in Hit wall)
    {
        var forward = Body.Forward;
        var run = _moveDirection.Without(forward).Normalized;
        var up = Vector3.Dot(run, Vector3.Up);
        var reach = (Body.Radius + Body.Height) * (up > 0.5f ? 1 / up : 2);
        var center = Body.CharacterController.Center;
        var depth = Vector3.Dot(wall.Point - Body.Position, forward);
        // The storey ahead may stand out over the one at the feet. A cast from inside it would not find the eaves.
        var jut = Unit.Detector.HasSurface(out var storey, center, forward, depth) ? depth - storey.Distance : 0;
        var onWall = wall.Point - Body.Position + center - forward * (jut + CastMargin);
        _lastExtraSurfaceOffset = Vector3.Zero;
        if (!Unit.Detector.HasSurface(out var ahead, onWall, run, reach))
            return;
        // The depth of the obstacle. The second wall of a corner does not count, because such an offset would lose the present wall.
        var outside = onWall + run * (ahead.Distance + CastMargin) - forward * FarthestPillar;
        if (!Unit.Detector.HasSurface(out var front, outside, forward, FarthestPillar) || front.Distance < CastMargin)
            return;
        var near = float.Share(reach, Body.Radius + CastMargin, ahead.Distance);
        _lastExtraSurfaceOffset = forward * ((front.Distance - FarthestPillar - CastMargin) * near - jut);
    }

    /// Moves the run gradually back to the wall behind an obstacle.
    private Vector3 ComeBack(Vector3 target)
    {
        var way = Vector3.Dot(target - Body.Position, Body.Forward);
        _apart = MathF.Max(0, way - _runSpeed * Clock.Delta * ReturnSpeed);
        return target - Body.Forward * _apart;
    }

    private void UpdateVelocity(Vector3 velocity)
    {
        Body.Velocity = _cachedSpeed = velocity;
        Animator.Driver.SetFloat(WallRunSpeedKey, _runSpeed == 0 ? 0 : velocity.Length() / _runSpeed);
        if (velocity.LengthSquared() > 0)
            _moveDirection = velocity.Normalized;
    }

    /// Sets the direction for the animations: 0 up, 1 and -1 along the wall, 2 down.
    private void ShowDirection(Vector3 velocity, Vector3 normal)
    {
        var level = normal.Flat;
        Animator.Driver.SetFloat(WallRunStateKey, Vector3.Angle(Vector3.Up, velocity.Without(level), normal) / 90);
    }
}
