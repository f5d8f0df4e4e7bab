using Newtonsoft.Json;
using static Korrin.Units.CoreUnit.UnitAttributesUtility;

namespace Korrin.Units.CoreUnit;

/// The body of a unit. The player's one collides as a capsule; all others use the cheaper TransformMover.
public sealed class UnitBody : UnitComponent, IUnitBody
{
    private const float StuckOffset = 0.01f;
    private const float StuckSeconds = 1.5f;
    private const float StuckRepeatSeconds = 0.5f;

    /// The least share of an upward movement that must succeed. With less, there is an obstacle above.
    private const float LeastRise = 0.1f;
    private const float ShortestRise = 1e-3f;

    private CapsuleMover? _characterController;
    private TransformMover? _transformMover;
    private IsStationary? _isStuck;
    private bool _isStartFalling;
    private bool _isExist = true;
    private float _radius;
    private float _height;
    private float _gravityAcceleration;
    private Vector3 _toCenter;
    private Action<SceneObject>? _entered;
    private Action<SceneObject>? _left;

    public event Action<IUnit>? OnUnitDisable;
    public event Action<IUnit>? OnUnitDestroyed;
    public event Action<SceneObject>? TriggerInvoked;

    /// Collisions are detected only while there are subscribers.
    public event Action<SceneObject>? CollisionEnterInvoked
    {
        add
        {
            if (_entered is null)
                CharacterController.Touched += TellEntered;
            _entered += value;
        }
        remove
        {
            _entered -= value;
            if (_entered is null)
                CharacterController.Touched -= TellEntered;
        }
    }
    public event Action<SceneObject>? CollisionExitInvoked
    {
        add
        {
            if (_left is null)
                CharacterController.Parted += TellLeft;
            _left += value;
        }
        remove
        {
            _left -= value;
            if (_left is null)
                CharacterController.Parted -= TellLeft;
        }
    }

    public required CharacterControllerConfig BaseCollider { get; set; }
    public CharacterControllerConfig? ClimbCollider { get; init; }
    public CharacterControllerConfig? WallRunningCollider { get; init; }
    public CharacterControllerConfig? GlideCollider { get; init; }
    public Collider? BodyCollider { get; init; }
    public bool EnableOverlapRecovery { get; init; } = true;

    public CapsuleMover CharacterController => _characterController ??= Get<CapsuleMover>();
    public IsStationary IsStuck => _isStuck ??= new(StuckOffset, StuckSeconds, StuckRepeatSeconds);

    public Vector3 StartFallingPosition { get; set; }
    public Vector3? DetectedGroundPosition { get; set; }
    public Collider? Ground { get; set; }
    public Vector3 Velocity { get; set; }
    public bool Gravity { get; set; } = true;
    public bool IsExist => _isExist;

    public Vector3 Position => _isExist ? Transform.Position : Vector3.Zero;

    /// The middle of the body. For climbing units up is the direction away from the wall.
    public Vector3 ColliderCenter =>
        _isExist ? Transform.Position + (Unit.State.IsClimbing ? Transform.Up * _toCenter.Y : _toCenter) : Vector3.Zero;
    public Vector3 HorizontalVelocity => Velocity.Flat;
    public float CalculatedMaxFallSpeed => Gravity ? Unit.Settings.MaxFallSpeed : 0;
    public bool IsGrounded => _transformMover?.IsGrounded ?? CharacterController.IsGrounded;

    /// Whether the body keeps some distance from ceilings. Units on foot or on a wall can move wherever the capsule fits.
    private bool NeedsHeadroom => !IsGrounded && Unit.State is { IsClimbing: false, IsWallRunning: false };

    [JsonIgnore]
    public Vector3 Forward
    {
        get => _isExist ? Transform.Forward : Vector3.Forward;
        set
        {
            if (_isExist)
                Transform.Forward = value;
        }
    }

    /// The radius in the world, with all scales.
    [JsonIgnore]
    public float Radius
    {
        get => _radius != 0 ? _radius : _radius = CharacterController.Radius * Transform.LocalScale.X;
        set
        {
            BaseCollider = BaseCollider with { Radius = value };
            CharacterController.Radius = value;
            _radius = value * Transform.LocalScale.X;
        }
    }

    /// The height in the world, with all scales.
    public float Height
    {
        get
        {
            if (!_isExist)
                return 0;
            return _height != 0 ? _height : _height = CharacterController.Height * Transform.LocalScale.Y;
        }
    }

    public void SetBaseColliderConfig(CharacterControllerConfig presetBaseCollider) => BaseCollider = presetBaseCollider;

    public void SetColliderSize(CharacterControllerConfig cfg)
    {
        CharacterController.Height = cfg.Height;
        CharacterController.Radius = cfg.Radius;
        CharacterController.Center = cfg.Center;
        MeasureAgain();
    }

    public void ApplyGravity(float deltaTime) => ApplyGravity(deltaTime, CalculatedMaxFallSpeed, _gravityAcceleration);

    public void ApplyGravity(float deltaTime, float maxFallSpeedOverride, float gravityAccelerationOverride)
    {
        if (!Gravity)
            return;
        var step = gravityAccelerationOverride * deltaTime * Clock.Scale;
        Velocity = Velocity with { Y = float.MoveTowards(Velocity.Y, -maxFallSpeedOverride, step) };
    }

    /// Moves by the velocity. Slow motion applies twice here, because the given time is already scaled.
    public void ApplyVelocity(float deltaTime)
    {
        var isOnlyPressedDown = (Velocity + Vector3.Up * CalculatedMaxFallSpeed).IsNear(Vector3.Zero);
        if (isOnlyPressedDown && IsGrounded)
            return;
        var height = Position.Y;
        var offset = Velocity * (deltaTime * Clock.Scale);
        Move(offset);
        // A ceiling ends a jump. In strong slow motion the movement is too short to detect this.
        if (offset.Y > ShortestRise && Position.Y - height < offset.Y * LeastRise)
            Velocity = Velocity with { Y = 0 };
    }

    public void ForceMoveTo(Vector3 position) => Move(position - Position);

    public void MoveTo(Vector3 newPosition) => Move((newPosition - Position) * Clock.Delta);

    public void Move(Vector3 offset)
    {
        if (_transformMover is { } mover)
        {
            Unit.Movement.KeepGround();
            mover.Move(Transform, offset, DetectedGroundPosition);
        }
        else
            CharacterController.Move(offset.Y > 0 && NeedsHeadroom ? offset with { Y = this.LimitRise(offset.Y) } : offset);
        IsStuck.UpdatePosition(Position, offset);
    }

    /// Does nothing. Some reactions call it, but the body follows the skin through MoveToAnimator.
    public void MoveBodyToAnimator() { }

    public void MoveAnimatorToBody()
    {
        if (Unit.Animator?.SkinTransform is { } skin)
            skin.LocalPosition = Vector3.Zero;
    }

    public void MoveToAnimator() => MovementUtility.ApplyRootMotion(Unit.Animator, this);

    public void Destroy()
    {
        if (_isExist)
            SceneObject.Destroy();
    }

    public void SetIsTrigger(bool isTrigger)
    {
        if (_isExist)
            CharacterController.DetectsCollisions = !isTrigger;
    }

    protected override void OnCreated()
    {
        CharacterController.RecoversFromOverlaps = EnableOverlapRecovery;
        CharacterController.DetectsCollisions = true;
        CharacterController.Entered += other => TriggerInvoked?.Invoke(other.SceneObject);

        var settings = Unit.Settings;
        _gravityAcceleration = settings.GravityAccelerations.GetValueOrDefault(Unit.Stats.Preset.Id, settings.DefaultGravityAcceleration);
        MeasureAgain();
    }

    protected override void OnEnabled()
    {
        if (Unit.Team != UnitTeam.Player)
            _transformMover ??= new(Height / 2, CharacterController.Radius);
        IsStuck.Reset(Position);
        StartFallingPosition = Position;
        Unit.State.Attributes.OnAttributesChanged += RecalculateState;
        RecalculateState();
    }

    protected override void OnDisabled()
    {
        Unit.State.Attributes.OnAttributesChanged -= RecalculateState;
        OnUnitDisable?.Invoke(Unit);
    }

    protected override void OnGone()
    {
        _isExist = false;
        OnUnitDestroyed?.Invoke(Unit);
    }

    private void TellEntered(Contact contact) => _entered?.Invoke(contact.Other.SceneObject);

    private void TellLeft(Contact contact) => _left?.Invoke(contact.Other.SceneObject);

    private void RecalculateState()
    {
        var attributes = Unit.State.Attributes;
        _isStartFalling = !_isStartFalling && attributes.Has(InAir) && !attributes.Has(CinematicPlaying);
        if (_isStartFalling)
            StartFallingPosition = Position;

        // The size is not changed during a skill, because the skill may have set it.
        if (!attributes.Has(UsingSkill))
            SetColliderSize(SizeOf(attributes) ?? BaseCollider);
    }

    private CharacterControllerConfig? SizeOf(IUnitAttributesState attributes)
    {
        if (attributes.Has(Climbing))
            return ClimbCollider;
        if (attributes.Has(GlidingInAir))
            return GlideCollider;
        return attributes.Has(WallRunning) ? WallRunningCollider : BaseCollider;
    }

    private void MeasureAgain()
    {
        _radius = 0;
        _height = 0;
        _toCenter = Vector3.Up * (Height / 2);
    }
}
