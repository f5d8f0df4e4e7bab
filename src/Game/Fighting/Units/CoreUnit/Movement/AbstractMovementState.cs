using static Korrin.Units.CoreUnit.UnitAttributesUtility;

namespace Korrin.Units.CoreUnit;

/// One state of movement. It exists as long as the unit's state machine and is entered repeatedly.
public abstract class AbstractMovementState(IUnit unit, ICameraManager cameraManager) : IBaseState, IMovementState
{
    /// Seconds at the start of a jump in which no wall run can start.
    private const float JumpingDelay = 0.1f;

    /// Degrees below which a surface counts as a floor and not as a wall.
    private const float FloorAngle = 10;

    /// The greatest angle in degrees between the stick and the wall for climbing.
    private const float MaxAngleToClimb = 50;

    /// The greatest lean of the wall in degrees for climbing.
    private const float MaxLeanToClimb = 45;

    /// Metres from the middle of the body to a ceiling below which the wall is not worth climbing.
    private const float LowCeiling = 4;
    private static readonly IReadOnlyList<UnitAttribute> WallMovementDisableAttributes = [WallRunningDisabled, WallHangingBlocked];

    private float _startWallRunDelay;

    /// Whether there is a wall ahead on which a wall run will soon start.
    protected bool IsAboutToRunUp { get; private set; }
    protected IUnit Unit => unit;
    protected ICameraManager CameraManager => cameraManager;
    protected IUnitBody Body => unit.Body;
    protected IUnitState State => unit.State;
    protected IUnitAnimator Animator => unit.Animator;
    protected IUnitMovementSettings Settings => unit.Movement.Settings;
    protected bool IsGrounded => unit.State.IsOnGround;
    protected bool HasActiveSkills => unit.CombatManager.ActiveSkills is { HasRunningSkill: true };

    /// Whether a flight or hover is only interrupted by a skill, and goes on after it. So a unit can shoot without falling.
    protected bool IsPausedBySkill =>
        HasActiveSkills
        && unit.CombatManager.ReactionManager is not { HasActive: true }
        && !IsGrounded
        && !Has(FlightDisabled)
        && !Has(Falling);

    protected float AnimatorMovementSpeed
    {
        get => unit.Animator.State.MovementSpeed;
        set => unit.Animator.State.MovementSpeed = value;
    }

    protected Vector2 AnimatorMovementDirection
    {
        get => unit.Animator.State.MovementDirection;
        set => unit.Animator.State.MovementDirection = value;
    }

    protected float ForwardTilt
    {
        get => unit.Animator.State.ForwardTilt;
        set => unit.Animator.State.ForwardTilt = value;
    }

    public abstract void Enter();
    public abstract void Exit();
    protected abstract void Move(Vector2 moveDirection, Vector2 lookDirection, float speed);

    public virtual void OnUpdate()
    {
        OnBeforeMove();
        Move(State.MoveDirection, State.LookDirection, State.MoveSpeed);
    }

    public virtual void OnLightUpdate() => LightMove(State.MoveDirection, State.LookDirection, State.MoveSpeed);

    public virtual void OnFixedUpdate() { }

    protected virtual void LightMove(Vector2 moveDirection, Vector2 lookDirection, float speed) =>
        Move(moveDirection, lookDirection, speed);

    protected virtual void OnBeforeMove() { }

    /// Adds a skill that the state itself starts.
    protected void AddSkill(ActiveSkillModel? skillModel)
    {
        if (skillModel is not null)
            unit.CombatManager.ActiveSkills?.Add(skillModel);
    }

    protected void Apply(UnitAttribute attribute) => State.Attributes.TryApply(attribute);

    protected void Remove(UnitAttribute attribute) => State.Attributes.TryRemove(attribute);

    protected bool Has(UnitAttribute attribute) => State.Attributes.Has(attribute);

    protected bool TryStartClimbing()
    {
        if (!Settings.EnableClimbing || !IsWallToClimb())
        {
            Remove(FacingToWall);
            return false;
        }
        Apply(FacingToWall);
        Apply(BeginClimbing);
        Body.Velocity = Vector3.Zero;
        return true;
    }

    /// Whether there is a wall ahead and the stick points at it.
    private bool IsWallToClimb()
    {
        if (!unit.IsPlayer() || Has(WallRunningDisabled) || State.StickDirection.IsZero())
            return false;
        if (!unit.Detector.HasWallForward(out var wall) || !MovementUtility.IsWalkable(wall) || !IsForRunning(wall))
            return false;
        return Vector3.Angle(wall.Normal, wall.Normal.Flat) <= MaxLeanToClimb
            && IsTowards(State.StickDirection.ToVector3(), -wall.Normal, MaxAngleToClimb)
            && !MovementUtility.IsBelowCeiling(Body.ColliderCenter, wall, LowCeiling);
    }

    /// Starts a wall run if camera and stick point at the wall. The more directly, the sooner it starts.
    protected bool TryStartWallRunning(float maxAngleToWall, bool ignoreJoystick, bool ignoreCameraForward, float delay)
    {
        IsAboutToRunUp = false;
        if (!unit.IsPlayer() || Has(WallRunningDisabled) || !Settings.EnableWallRunning)
            return false;
        var (isFound, wall) = unit.Detector.IsAvailableWallRunning();
        if (!isFound)
        {
            _startWallRunDelay = 0;
            return false;
        }
        if (!MovementUtility.IsWalkable(wall) || !IsForRunning(wall))
            return false;

        var intoWall = -wall.Normal;
        var camera = cameraManager.PlayerCamera?.Forward.ToVector3() ?? Vector3.Zero;
        var stick = State.MoveDirection.ToVector3();
        var looksThere = ignoreCameraForward || IsTowards(camera, intoWall, maxAngleToWall);
        var goesThere = ignoreJoystick || !stick.IsZero() && IsTowards(stick, intoWall, maxAngleToWall);
        if (!looksThere || !goesThere)
        {
            _startWallRunDelay = 0;
            return false;
        }

        IsAboutToRunUp = true;
        _startWallRunDelay += Clock.Delta;
        if (_startWallRunDelay < GetStartWallRunningDelay(delay, maxAngleToWall, intoWall))
            return false;
        if (Has(PlayingJumpAnimation) && _startWallRunDelay < JumpingDelay)
            return false;
        if (Vector3.Angle(Vector3.Up, wall.Normal) <= FloorAngle)
        {
            Body.Forward = Body.Forward.Flat;
            return false;
        }
        _startWallRunDelay = 0;
        Apply(BeginWallRunning);
        return true;
    }

    /// Whether this wall is suitable for a wall run.
    protected virtual bool IsForRunning(in Hit wall) => true;

    protected bool CanStartWallHanging(float maxAngleToWall, out Hit hit)
    {
        hit = default;
        if (!unit.IsPlayer() || State.Attributes.HasAny(WallMovementDisableAttributes))
            return false;
        if (!unit.Detector.HasWallForwardForHanging(out var wall) || !MovementUtility.IsWalkable(wall))
            return false;
        hit = wall;
        return Vector3.Dot(Body.Forward, -wall.Normal) > 0 && Vector3.Angle(Body.Forward, -wall.Normal) <= maxAngleToWall;
    }

    private float GetStartWallRunningDelay(float delay, float maxAngleToWall, Vector3 intoWall) =>
        float.Share(0, maxAngleToWall, Vector3.Angle(Body.Forward, intoWall)) * delay;

    private static bool IsTowards(Vector3 direction, Vector3 target, float maxAngle) =>
        Vector3.Dot(direction, target) >= 0 && Vector3.Angle(direction, target) <= maxAngle;
}
