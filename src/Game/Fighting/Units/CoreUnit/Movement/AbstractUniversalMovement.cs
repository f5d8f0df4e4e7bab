using Newtonsoft.Json;
using static Korrin.Units.CoreUnit.UnitAttributesUtility;

namespace Korrin.Units.CoreUnit;

/// Stores the wanted movement, lets the state machine apply it, and searches for the ground below the unit. The movement manager calls it;
/// only the physics step is called by the engine.
public abstract class AbstractUniversalMovement : UnitSceneComponent, IUnitMovement, IBatchJobClient<SweepOrder, Hit>
{
    private const float GroundReach = 0.5f;

    /// The greatest distance in metres that a unit can move between two casts.
    private const float MostBetweenCasts = 1.5f;

    /// The upward part of the ground's normal. Steeper surfaces count as an edge.
    private const float SteepestSlope = 0.9f;

    /// The upward part of the ground's normal below which a standing player is moved on to the edge.
    private const float RoundEdge = 0.99f;
    private const float EscapeSeconds = 0.2f;

    /// The speed in metres a second of a player who is pushed off enemies.
    private const float SlipSpeed = 6;

    /// The speed in metres a second of a player who is moved on to an edge.
    private const float ShiftSpeed = 1;

    /// The radius of the cast as a share of the body's. It is smaller, so that the cast does not touch the walls beside the body.
    private const float CastRadiusShare = 0.9f;
    private const float ThinCastRadiusShare = 0.1f;

    /// The upward part of the ground's normal. Steeper surfaces carry no unit.
    private const float SteepestGround = 0.1f;

    /// The upward part of the ground's normal: the player slides down steeper surfaces. Whoever comes down faster than SlideSpeed
    /// metres a second does not stand there.
    private const float SteepestStand = 0.7f;
    private const float SlideSpeed = 2;

    /// A falling unit that moves less than HeldWithin metres in HeldSeconds seconds is held by an obstacle.
    private const float HeldSeconds = 0.4f;
    private const float HeldWithin = 0.05f;

    /// The number of updates for which the ground below a standing unit is not checked again.
    private const int Trust = 12;

    private ILayersConfig _layersConfig = null!;
    private IDevelopmentSettings _developmentSettings = null!;
    private RandomToggler<Quaternion>? _moveDirectionChanger;
    private PositionOnSurfaceController? _surface;
    private float _runSpeed;
    private float _castRadius;
    private Vector3 _castFrom;
    private bool _isCastSkipped;
    private int _updatesUntilCast = 1;
    private (int Until, int Version) _trusted;
    private float _height;
    private Vector3 _heldAt;
    private double _heldSince;

    public IMovementStateMachine? MovementStateMachine { get; private set; }
    public IUnitMovementSettings Settings { get; private set; } = null!;
    public bool DisableRootMotion { get; set; }
    public float CachedGroundedSpeed { get; set; }
    public float FlightSpeedScale { get; set; } = 1;
    public abstract string? CurrentMoveTactic { get; }

    public float SpeedScale => 1 + _developmentSettings.UnitsSpeed;
    public float MaxSpeed => RunSpeed;
    public float WalkSpeed => Settings.Stats.WalkSpeed * SpeedScale;

    [JsonIgnore]
    public float RunSpeed
    {
        get => _runSpeed * SpeedScale;
        set
        {
            if (value > 0)
                _runSpeed = value / SpeedScale;
        }
    }

    /// Whether this component moves the unit. Systems that move the unit themselves switch it off.
    private bool CanUpdate => this.IsAlive && IsWorking && (Unit.Team == UnitTeam.Player || Unit.IsActive);
    private Stride Stride => field ??= Unit.Stride;
    private bool IsResting => Stride.Updates == 0;

    private RandomToggler<Quaternion> MoveDirectionChanger =>
        _moveDirectionChanger ??= new(
            Quaternion.Identity,
            Unit.Team == UnitTeam.Player
                ? []
                :
                [
                    // The movements to try when the unit is stuck.
                    new(Quaternion.Angles(0, 45, 0), 10, EscapeSeconds),
                    new(Quaternion.Angles(0, -45, 0), 10, EscapeSeconds),
                    new(Quaternion.Angles(0, 90, 0), 5, EscapeSeconds),
                    new(Quaternion.Angles(0, -90, 0), 5, EscapeSeconds),
                ]
        );

    public void Construct(ILayersConfig layersConfig, IDevelopmentSettings developmentSettings)
    {
        _layersConfig = layersConfig;
        _developmentSettings = developmentSettings;
    }

    public void SetSettings(MovementStats settings)
    {
        Settings = new UnitMovementSettings(settings, _layersConfig);
        _runSpeed = settings.RunSpeed;
    }

    public void InitStateMachine(IMovementStateMachine machine)
    {
        ResetStateMachine();
        MovementStateMachine = machine;
        machine.OnEnterState += OnMovementStateStarted;
    }

    public void ResetStateMachine()
    {
        if (MovementStateMachine is not { } machine)
            return;
        machine.OnEnterState -= OnMovementStateStarted;
        machine.CurrentState?.Exit();
    }

    public void OnUpdate()
    {
        if (CanUpdate)
            MovementStateMachine?.OnUpdate();
    }

    public void OnLightUpdate()
    {
        if (CanUpdate)
            MovementStateMachine?.OnLightUpdate();
    }

    public void OnLateUpdate()
    {
        if (DisableRootMotion || Unit.State.IsMoving || !Unit.IsActive || !IsWorking)
            return;
        if (!Unit.IsPlayer() || !Unit.HasAttribute(UsingBaseAttack))
            Unit.Animator.Driver.ApplyRootMotion = true;
        MovementUtility.ApplyRootMotion(Unit.Animator, Unit.Body);
    }

    public float GetSpeed(bool isRun) => isRun ? RunSpeed : WalkSpeed;

    public void Move(Vector2 moveDirection, bool isRun)
    {
        var direction = TurnedTowards(moveDirection.ToVector3()).ToHorizontalVector2();
        Want(direction, direction, GetSpeed(isRun));
    }

    public void MoveAndLook(Vector2 moveDirection, Vector2 lookDirection, bool isRun) =>
        Want(moveDirection, lookDirection, GetSpeed(isRun));

    public void StopMove() => Want(Vector2.Zero, Vector2.Zero, 0);

    public bool TrySlowStop()
    {
        var state = Unit.State;
        if (state.MoveSpeed <= 0)
        {
            if (Unit.Body.Velocity.LengthSquared() > 0)
                StopMove();
            return true;
        }
        state.MoveSpeed = float.MoveTowards(state.MoveSpeed, 0, Settings.Stats.MovementSpeedFading * Clock.Delta);
        var share = float.Share(0, RunSpeed, state.MoveSpeed);
        var animator = Unit.Animator.State;
        animator.MovementSpeed = animator.MovementSpeed < 0 ? -share : share;
        Want(state.MoveDirection, state.LookDirection, state.MoveSpeed);
        return false;
    }

    public void LookAtTarget(Vector3 target, bool ignoreState)
    {
        if (!this.IsAlive || !Unit.CanMove && !ignoreState)
            return;
        Unit.Body.Forward = (target - Transform.Position).Flat.Normalized;
        if (Unit.Animator.SkinTransform is { } skin)
            skin.LocalRotation = Quaternion.Angles(0, Settings.Stats.DefaultYRotationAngles, 0);
    }

    bool IBatchJobClient<SweepOrder, Hit>.TryCreateCommand(out SweepOrder command)
    {
        command = default;
        _isCastSkipped = IsResting || KnowsGround();
        if (_isCastSkipped || !CanUpdate || Settings is null)
            return false;
        _updatesUntilCast = Stride.Updates;
        command = LookDown(CastRadiusShare);
        return true;
    }

    public void KeepGround()
    {
        if (_isCastSkipped && CanUpdate && HasJumped())
            ApplyResult(default);
    }

    public void ApplyResult(in Hit result)
    {
        _isCastSkipped = false;
        var hit = result;
        if (HasJumped())
            hit = Sweep(LookDown(CastRadiusShare));
        var edge = hit;
        // Beside a wall, and for the player at an edge, only what is below the middle counts.
        if (hit.IsHit && hit.Normal.Y < (Unit.IsPlayer() ? SteepestSlope : SteepestGround))
            hit = Sweep(LookDown(ThinCastRadiusShare));

        var wasOnGround = Unit.State.IsOnGround;
        var sinks = _height - Unit.Body.Position.Y > SlideSpeed * Clock.Delta;
        _height = Unit.Body.Position.Y;
        if (hit.IsHit && sinks && hit.Normal.Y < SteepestStand && StandsStill() && !Unit.Body.IsGrounded)
            hit = default;
        var isOnGround = hit.IsHit || Unit.IsPlayer() && (Unit.Body.IsGrounded || IsHeld());
        var carried = CarriedBy(hit);
        Unit.Body.DetectedGroundPosition = hit.IsHit ? hit.Point with { Y = HeightOfGround(hit) } + carried : null;
        Unit.Body.Ground = hit.Collider;
        var stands = hit.IsHit && carried == Vector3.Zero && !Unit.IsPlayer() && Unit.Body.HorizontalVelocity == Vector3.Zero;
        _trusted = stands ? (Clock.Frame + Trust, hit.Collider!.Transform.Version) : default;
        _surface?.TryMoveUnit(carried);
        if (isOnGround && !hit.IsHit)
            SlipOff();
        if (isOnGround && edge.IsHit && edge.Normal.Y < RoundEdge && StandsStill())
            StepOnto(edge.Point);
        if (isOnGround == wasOnGround)
            return;
        if (isOnGround)
            Unit.State.Attributes.TryRemove(InAir);
        else
            Unit.State.Attributes.TryApply(InAir);
    }

    protected override void OnCreated() => _surface = Find<PositionOnSurfaceController>();

    protected override void OnEnabled()
    {
        Unit.Body.IsStuck.OnChangeStationarity += OnStuck;
        GroundCasts.Register(this);
    }

    protected override void OnFixedStep()
    {
        if (!IsResting && CanUpdate)
            MovementStateMachine?.OnFixedUpdate();
    }

    protected override void OnDisabled()
    {
        Unit.Body.IsStuck.OnChangeStationarity -= OnStuck;
        Unit.Body.IsStuck.Reset(Transform.Position);
        GroundCasts.Unregister(this);
    }

    protected override void OnGone() => ResetStateMachine();

    private void OnStuck(bool isStuck)
    {
        if (isStuck)
            MoveDirectionChanger.ToggleRandom();
    }

    private void OnMovementStateStarted(IBaseState state)
    {
        if (state is IMovementState movementState)
            Unit.Events.Fire(new MovementStateStartedSignal(movementState));
    }

    /// Stores the values for the state machine.
    private void Want(Vector2 moveDirection, Vector2 lookDirection, float speed)
    {
        var state = Unit.State;
        var escape = MoveDirectionChanger.Current;
        state.MoveDirection = (escape * moveDirection.ToVector3()).ToHorizontalVector2();
        state.LookDirection = (escape * lookDirection.ToVector3()).ToHorizontalVector2();
        state.MoveSpeed = speed;
        if (!state.MoveDirection.IsZero() || !state.IsOnGround)
            Unit.Animator.HandleAction();
    }

    private Vector3 TurnedTowards(Vector3 direction)
    {
        // A climbing unit turns on the wall.
        if (direction.IsZero() || Unit.State.IsClimbing)
            return direction;
        if (!Unit.IsExist)
            return Vector3.Forward;
        var step = Settings.Stats.RotateAcceleration * Clock.Delta;
        return Quaternion.TurnTowards(Unit.Body.Transform.Rotation, Quaternion.Look(direction), step) * Vector3.Forward;
    }

    private SweepOrder LookDown(float shareOfRadius)
    {
        var middle = Unit.Body.Height / 2;
        _castFrom = Unit.Body.Position + Vector3.Up * middle;
        _castRadius = Unit.Body.Radius * shareOfRadius;
        return new(Shape.Sphere(_castRadius), new(_castFrom, Vector3.Down), middle + GroundReach, GroundLayers());
    }

    /// Whether the last result for the ground is still valid. Most units stand still, so this saves many casts.
    private bool KnowsGround() =>
        Clock.Frame < _trusted.Until
        && Unit is { State.IsOnGround: true, Body: { Ground: { IsWorking: true } ground } body }
        && ground.Transform.Version == _trusted.Version
        && body.Position + Vector3.Up * (body.Height / 2) == _castFrom
        && body.HorizontalVelocity == Vector3.Zero;

    private static Hit Sweep(SweepOrder order)
    {
        Physics.Sweep(order.Shape, order.Path, order.Length, order.Filter, out var hit);
        return hit;
    }

    /// Whether the unit is the player's hero, and the stick is at rest.
    private bool StandsStill() => Unit.IsPlayer() && Unit.State.MoveDirection.IsZero();

    /// Whether an obstacle holds the player. On a sharp edge or in a gap there is no ground below the middle of the body, but the player
    /// does not fall.
    private bool IsHeld()
    {
        if (
            Unit.Body.Velocity.Y < 0
            && !Unit.HasAttribute(TakingDamage)
            && !Unit.HasAttribute(UsingSkill)
            && Vector3.Distance(Unit.Body.Position, _heldAt) < HeldWithin
        )
            return Clock.Now - _heldSince > HeldSeconds;
        _heldAt = Unit.Body.Position;
        _heldSince = Clock.Now;
        return false;
    }

    /// Pushes the player off the heads of enemies.
    private void SlipOff()
    {
        var enemies = Unit.CombatManager.EnemyAround;
        for (var i = 0; i < enemies.Count; i++)
        {
            var own = Unit.Body;
            var below = enemies[i].Body;
            var way = own.Position - below.Position;
            if (way.Y < below.Height / 2 || way.Y > below.Height + own.Radius || way.Flat.Length() > own.Radius + below.Radius)
                continue;
            own.Move((way.Flat.HasLength ? way.Flat.Normalized : below.Forward) * SlipSpeed * Clock.Delta);
            return;
        }
    }

    /// Moves a unit further on to an edge. Otherwise it would seem to stand in the air, with only the rim of its body on the edge.
    private void StepOnto(Vector3 edge)
    {
        if (!Sweep(LookDown(ThinCastRadiusShare)).IsHit)
            Unit.Body.Move((edge - Unit.Body.Position).Flat.AtMost(ShiftSpeed * Clock.Delta));
    }

    /// Whether another system has moved the unit since the cast, so that the result is no longer valid.
    private bool HasJumped() => Vector3.DistanceSquared(Unit.Body.ColliderCenter, _castFrom) > MostBetweenCasts * MostBetweenCasts;

    /// The movement of the ground since the last update.
    private Vector3 CarriedBy(in Hit hit)
    {
        if (_surface is null)
            return Vector3.Zero;
        if (hit.IsHit && !Settings.NotSyncPositionSurfacesLayer.Contains(hit.Collider.SceneObject.Layer))
            return _surface.Follow(hit.Collider.Transform);
        _surface.Leave();
        return Vector3.Zero;
    }

    /// The height of the ground: where the cast sphere rests, not the point that it touches. Therefore units walk up kerbs instead of
    /// jumping, and do not float above slopes. The cast is one step old, so on slopes the height is corrected by that step.
    private float HeightOfGround(in Hit hit)
    {
        var resting = _castFrom.Y - _castRadius - hit.Distance;
        if (hit.Normal.Y < SteepestSlope)
            return resting;
        return MathF.Min(
            resting - Vector3.Dot(hit.Normal, Unit.Body.HorizontalVelocity * (Clock.Delta * _updatesUntilCast)) / hit.Normal.Y,
            hit.Point.Y
        );
    }

    /// The layers that count as ground. In the air the player passes lamps and benches. Eaves count for the player only when the capsule
    /// already rests on something.
    private Layers GroundLayers()
    {
        var passesDecor =
            Unit.IsPlayer()
            && (
                Unit.HasAttribute(FloatInAir)
                || Unit.HasAttribute(InAir) && (Unit.HasAttribute(Falling) || Unit.HasAttribute(PlayingWebJumpAnimation))
            );
        var ground = passesDecor ? Settings.WalkableLayer & ~(Layers)UnitUtils.EnvironmentDecorLayer : Settings.WalkableLayer;
        return Unit.IsPlayer() && Unit.Body.IsGrounded ? ground | UnitUtils.EavesLayer : ground;
    }
}
