/*
 * Moves a unit through the air under gravity, with slight steering, until it climbs, hangs on a
 * wall, runs along one or lands. Enter sets the attributes and the first horizontal velocity.
 * OnBeforeMove then copies HorizontalVelocity into the body and adds gravity, while Move steers,
 * moves the body and tries the ways out of the fall in a fixed order. HorizontalVelocity decides
 * the speed across the ground, since the body's X and Z are overwritten from it. Once _isLanding
 * is set, Move returns at once until the next Enter clears it.
 */
using static Korrin.Units.CoreUnit.UnitAttributesUtility;

namespace Korrin.Units.CoreUnit;

/// A fall that the stick steers a little. It decides when to land.
public class FreeFallMovementState : AbstractMovementState
{
    private static readonly IReadOnlyList<UnitAttribute> WebJumpAttributes =
    [
        UnitAttributesUtility.PlayingWebJumpAnimation,
        PlayingJumpAnimation,
    ];

    /// The attributes that are removed at the end of the fall. The landing state applies Landing again; it must not remain if a skill comes
    /// in between.
    private static readonly IReadOnlyList<UnitAttribute> AttributesToRemoveOnExit = [BackflipStarted, Falling, WallHangingBlocked, Landing];
    private static readonly NameId IdleTrigger = "IdleStyle";

    /// The upward part of the ground's normal. Steeper surfaces are leaning walls.
    private const float SteepestGround = 0.3f;

    /// How far the stick must point away from a wall to leave it: 1 is straight away.
    private const float AwayFromWall = 0.5f;

    private readonly NameId _fallingStateKey;
    private readonly NameId _beginFallTriggerKey;
    private readonly NameId _beginFallTriggerIdKey;
    private readonly Transform? _cameraTransform;
    private bool _isLanding;
    /// <summary>
    /// Remembers until Exit that the fall animation has begun, so that Move doesn't trigger it
    /// again. Wall hanging also waits for it.
    /// </summary>
    private bool _isFallAnimationToggled;
    private float _maxHorizontalSpeed;

    public FreeFallMovementState(IUnit unit, FreeFallMoveStateSettings stateSettings, ICameraManager cameraManager)
        : base(unit, cameraManager)
    {
        StateSettings = stateSettings;
        _fallingStateKey = stateSettings.FallingStateKey;
        _beginFallTriggerKey = stateSettings.BeginFallTrigger;
        _beginFallTriggerIdKey = stateSettings.BeginFallTrigger + "Id";
        _cameraTransform = cameraManager.MainCamera?.Transform;
        AddSkill(stateSettings.WallHangingSkill);
    }

    /// <summary>
    /// A jump animation counts while the unit rises, or at any vertical speed during a backflip. At
    /// Y = 3 a plain jump counts; at Y = 0 it no longer does, and Move starts the fall animation.
    /// </summary>
    public bool IsPlayingWebJumpAnimation =>
        State.Attributes.HasAny(WebJumpAttributes) && !Has(Landing) && (Body.Velocity.Y > 0 || Has(BackflipStarted));

    protected FreeFallMoveStateSettings StateSettings { get; }
    protected Vector2 HorizontalVelocity { get; set; }

    public override void Enter()
    {
        Animator.Driver.ResetTrigger(IdleTrigger);
        Animator.SetIsGrounded(false);
        State.Attributes.TryRemove(SittingAttributes);
        Apply(Falling);
        State.RemoveMovingAttribute();
        AnimatorMovementSpeed = 0;
        AnimatorMovementDirection = Vector2.Zero;
        Animator.State.TurnSpeed = 0;

        // The whole velocity counts, including its vertical part, so that Steer doesn't cut down a
        // fast entry. With a setting of 8 and an entry speed of 12, the limit for this fall is 12.
        _maxHorizontalSpeed = MathF.Max(StateSettings.MaximalHorizontalVelocity, Body.Velocity.Length());
        HorizontalVelocity = FirstHorizontalVelocity();
        _isLanding = false;
        if (!IsPlayingWebJumpAnimation)
            StartFallAnimation();
        Unit.Sounds?.PlayFallingSound();
    }

    public override void Exit()
    {
        _isFallAnimationToggled = false;
        State.Attributes.TryRemove(AttributesToRemoveOnExit);
        Unit.RestoreLayer();
        // A unit that moves against its own front loses its horizontal speed here, so that the
        // next state doesn't begin with a backward slide. The vertical speed stays.
        if (Vector3.Dot(Body.Velocity.Flat, Body.Forward.Flat) < 0)
            Body.Velocity = Vector3.Up * Body.Velocity.Y;
        if (Has(UnitAttributesUtility.PlayingWebJumpAnimation))
            Unit.CombatManager.ActiveSkills?.RunningSkill?.Interrupt();
        Unit.Sounds?.StopFallingSound();
    }

    protected override void OnBeforeMove()
    {
        // Y is kept, so that gravity adds up from update to update.
        Body.Velocity = HorizontalVelocity.ToVector3().SetYAxis(Body.Velocity.Y);
        ApplyGravity();
    }

    protected virtual void ApplyGravity() => Body.ApplyGravity(Clock.Delta);

    /// The stick direction that turns the fall.
    protected virtual Vector2 TurningStick(Vector2 stick) => stick;

    protected override void Move(Vector2 moveDirection, Vector2 lookDirection, float speed)
    {
        if (_isLanding)
            return;
        // Steer turns the body at once but leaves Body.Velocity alone, so the new
        // HorizontalVelocity takes effect with the next OnBeforeMove.
        Steer(State.StickDirection);
        Body.ApplyVelocity(Clock.Delta);
        // The first attempt that succeeds ends the update, so that one wall doesn't start two
        // movements. Landing comes last.
        if (TryStartClimbing() || TryStartWallHanging())
            return;
        if (TryStartWallRunning(StateSettings.WallRunningMaxAngle, StateSettings.IgnoreJoystick, StateSettings.IgnoreCameraForward, 0))
            return;

        // The curve is read at the signed share of the greatest fall speed: Y = -10 with a
        // MaxFallSpeed of 40 reads it at -0.25. The result drives both the animation and the
        // choice of landing.
        var fallingState = StateSettings.FallingStateVelocityPattern.At(Body.Velocity.Y / Unit.Settings.MaxFallSpeed);
        if (!IsPlayingWebJumpAnimation)
        {
            if (!_isFallAnimationToggled)
                StartFallAnimation();
            Animator.Driver.SetFloat(_fallingStateKey, fallingState);
        }
        if (fallingState > StateSettings.MinFallingStateToLand)
            TryStartLanding(fallingState);
    }

    /// Under an overhang a wall run needs the stick. It would end at the overhang at once, and between two walls the hero would never get
    /// down.
    protected override bool IsForRunning(in Hit wall) =>
        Vector2.Dot(State.StickDirection, wall.Normal.FromAbove) < 0 || !LowWalls.HasOverhang(Unit);

    /// <summary>
    /// The distance counts from half the body's height above its position: to find ground 1 metre
    /// below a body 2 metres high, pass 2. The sphere may touch a steep surface beside the unit, so
    /// such a hit needs a thin ray that finds walkable ground too. The ray for eaves starts at the
    /// position itself, hence the subtraction.
    /// </summary>
    protected bool HasGround(float distance)
    {
        var down = new Ray(Body.Position + Vector3.Up * (Body.Height / 2), -Body.Transform.Up);
        return Unit.Detector.HasSphereHit(down, Body.Radius, distance, Settings.WalkableLayer, out var ground)
                && (ground.Normal.Y >= SteepestGround || Unit.Detector.HasRayHit(down, distance, Settings.WalkableLayer))
            || Unit.Detector.HasRayHit(new(Body.Position, Vector3.Down), distance - Body.Height / 2, UnitUtils.EavesLayer);
    }

    /// <summary>
    /// Raises a slow entry to the minimal speed in its own direction, or along the body's front if
    /// it has none. With a minimum of 4, (1, 0) becomes (4, 0) and (0, 6) stays. A backflip keeps
    /// even a low speed.
    /// </summary>
    private Vector2 FirstHorizontalVelocity()
    {
        var velocity = Body.Velocity.FromAbove;
        if (Has(BackflipStarted) || velocity.Length() >= StateSettings.MinimalHorizontalVelocity)
            return velocity;
        var direction = velocity.IsZero() ? Body.Forward.FromAbove.Normalized : velocity.Normalized;
        return direction * StateSettings.MinimalHorizontalVelocity;
    }

    private void StartFallAnimation()
    {
        _isFallAnimationToggled = true;
        CameraManager.SetCamera(CameraType.Air);
        // The values are written before the trigger, so that the transition it starts finds the
        // variant of this fall.
        Animator.Driver.SetFloat(_fallingStateKey, 0);
        Animator.Driver.SetInt(_beginFallTriggerIdKey, RandomUtility.GetRandom(StateSettings.BeginFallIdVariants));
        Animator.Driver.SetTrigger(_beginFallTriggerKey);
    }

    private void Steer(Vector2 stick)
    {
        HorizontalVelocity = Vector2.MoveTowards(HorizontalVelocity, Vector2.Zero, StateSettings.AirHorizontalFriction * Clock.Scale);
        if (!stick.IsZero() && !Has(BlockAirControls))
        {
            // The turn first redirects the existing speed to the body's new heading. The stick's
            // acceleration is added afterwards, in the stick's own direction.
            TurnBody(TurningStick(stick));
            HorizontalVelocity += stick * (StateSettings.StickHorizontalAcceleration * Clock.Scale);
        }
        if (HorizontalVelocity.Length() > _maxHorizontalSpeed)
            HorizontalVelocity = HorizontalVelocity.Normalized * _maxHorizontalSpeed;
    }

    /// Turns the body to a direction between stick and camera, or backwards if the stick points there. The speed of the fall is kept, but
    /// its direction changes.
    private void TurnBody(Vector2 stick)
    {
        // TurningStick can return zero for a moved stick, for example if an override scales both
        // axes by 0. The body's front then replaces a direction that can't be normalized.
        var wanted = stick.IsZero() ? Body.Forward.Flat : stick.ToVector3().Normalized;
        var camera = (_cameraTransform?.Forward ?? Vector3.Zero).Flat.Normalized;
        var turned = Quaternion.TurnTowards(
            Body.Transform.LocalRotation,
            Quaternion.Look(UnitUtils.BetweenStickAndCamera(wanted, camera)),
            StateSettings.RotationSpeed * Clock.Delta
        );
        var heading = turned * Vector3.Forward;
        HorizontalVelocity = heading.FromAbove * HorizontalVelocity.Length();
        Body.Forward = heading.Flat;
    }

    private bool TryStartWallHanging()
    {
        if (!_isFallAnimationToggled || StateSettings.WallHangingSkill is not { } model)
            return false;
        if (!CanStartWallHanging(StateSettings.WallRunningMaxAngle, out var wall) || IsLeaving(wall))
            return false;
        if (
            !Settings.EnableClimbing
            && model is WallHangingSkillModel { JumpSkill: AbstractJumpSkillModel leap }
            && Eaves.Over(Unit, wall.Normal.Flat, leap.MinJumpHeight) is { Edge: null }
        )
        {
            // Close under a ceiling every leap would only knock against it, and end on the same wall.
            Apply(WallHangingBlocked);
            return false;
        }
        // A begin-fall trigger that is still pending could otherwise start the fall animation over
        // the hanging one.
        Animator.Driver.ResetTrigger(_beginFallTriggerKey);
        Unit.CombatManager.ActiveSkills?.Get(model)?.Use(ButtonState.None, [-wall.Normal]);
        // The flag also serves for hanging: it keeps Move from steering the unit while the skill
        // takes over.
        return _isLanding = true;
    }

    /// Whether the stick points away from the wall, as it does when the player climbs down.
    private bool IsLeaving(in Hit wall) => Vector2.Dot(State.StickDirection, wall.Normal.FromAbove) > AwayFromWall;

    private void TryStartLanding(float fallingState)
    {
        var landing = StateSettings.GetLandingConfig(fallingState, Body.Velocity.Flat.Length());
        if (Body.Velocity.Y > 0 || HasActiveSkills)
            return;
        // HasGround measures from the middle of the body, so half the height is added: 0.5 for
        // landing and a height of 2 give 1.5.
        if (!HasGround(landing.HeightForLanding + Body.Height / 2) && !IsGrounded)
            return;
        if (landing.IsCrouchOnComplete)
            Apply(Crouch);
        Apply(Landing);
        // HorizontalVelocity itself must shrink, because OnBeforeMove would overwrite a change
        // made to the body alone. A speed of 10 and a scaler of 0.5 leave 5.
        HorizontalVelocity *= landing.HorizontalSpeedScaler;
        Body.Velocity = HorizontalVelocity.ToVector3().SetYAxis(Body.Velocity.Y);
        _isLanding = true;
    }
}
