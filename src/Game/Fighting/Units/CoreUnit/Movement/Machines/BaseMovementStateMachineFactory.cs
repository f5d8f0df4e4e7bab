using static Korrin.Units.CoreUnit.UnitAttributesUtility;

namespace Korrin.Units.CoreUnit;

/// Shared conditions for changes between movement states. Each factory builds its own table from them.
public abstract class BaseMovementStateMachineFactory(IUnit unit) : IMovementStateMachineFactory
{
    /// Seconds in the air from which the unit counts as falling. Steps and kerbs take less.
    private const float FallsAfter = 0.25f;

    protected IUnit Unit => unit;
    protected IUnitState State => unit.State;

    public bool CanMove => unit.CanMove;
    public bool IsGrounded => State.IsOnGround;
    public bool Climbing => State.IsClimbing;
    public bool WallRunning => State.IsWallRunning;
    public bool IsSitting => State.IsSitting;
    public bool IsLanding => Has(Landing);
    public bool BeginWallRunning => State.PrepareForWallRunning;
    public bool IsPlayingWebJumpAnimation => Has(PlayingWebJumpAnimation);
    public bool IsPlayingJumpAnimation => Has(PlayingJumpAnimation);
    public bool Gravity => unit.Body.Gravity;
    public bool HasActiveReactions => unit.CombatManager.ReactionManager is { HasActive: true };
    public bool HasActiveSkills => unit.CombatManager.ActiveSkills is { HasRunningSkill: true };
    public bool IsForceMoving => Has(ForceMoving);
    public bool IsForceStopMovement => Has(ForceStopMovement);
    public bool IsChasingEnemy => Has(ChasingEnemy);

    /// True unless a running skill lets the unit run: so also while no skill runs.
    public bool CantMoveDuringSkill =>
        !HasActiveSkills
        || unit.CombatManager.ActiveSkills is not { HasRunningAllowRunSkill: true } && !IsForceMoving
        || IsForceStopMovement;

    public abstract IMovementStateMachine GetStateMachine(ThirdPersonMovementSettings settings);

    /// Whether a skill or a reaction controls the body.
    public bool CanLaunchEmpty() =>
        SkillOrReactionRunning()
        && CantMoveDuringSkill
        && !WallRunning
        && !IsPlayingWebJumpAnimation
        && !IsPlayingJumpAnimation
        && !BeginWallRunning
        && !IsDead();

    public bool SkillOrReactionRunning() => HasActiveSkills || HasActiveReactions;

    public bool IsDead() => State.IsDead && !State.HasSelectedMount;

    public bool CanWallRunning() => !HasActiveReactions && CanMove && WallRunning;

    public bool IsWallRunningBegin() => !HasActiveReactions && BeginWallRunning && !IsLanding;

    public bool CanClimb() => Climbing && !SkillOrReactionRunning();

    public bool CanBeginClimbing() => State.PrepareForClimbing && !SkillOrReactionRunning();

    public bool CanRunOnGround() =>
        IsGrounded && CanMove && Gravity && !HasActiveReactions && !BeginWallRunning && !WallRunning && !IsSitting;

    public bool CanStartLanding() => IsLanding && !SkillOrReactionRunning();

    public bool CanSit() => IsGrounded && CanMove && Gravity && !SkillOrReactionRunning() && IsSitting;

    public bool CanExitFromFalling() => SkillOrReactionRunning() && !IsPlayingWebJumpAnimation && !IsPlayingJumpAnimation;

    public bool RequestToSitVehicle() => Has(UnitAttributesUtility.RequestToSitVehicle);

    public bool RequestToLeaveVehicle() => Has(UnitAttributesUtility.RequestToLeaveVehicle);

    public bool CanStartFalling() =>
        !IsGrounded
        && State.InAirDuration > FallsAfter
        && !BeginWallRunning
        && !WallRunning
        && (IsPlayingWebJumpAnimation || IsPlayingJumpAnimation || !SkillOrReactionRunning());

    public bool IsInitializing() => Has(Initialization);

    public bool IsCinematicPlaying() => State.IsCinematicPlaying;

    public bool IsLandingFailed() => !SkillOrReactionRunning() && !IsLanding && !IsGrounded;

    public bool CanAccelerateOnGround() => CanRunOnGround() && State.ReadyToRunAcceleration;

    public bool IsStoppedAfterAcceleration() =>
        CanRunOnGround() && (unit.Body.Velocity is { X: 0, Z: 0 } || Has(GroundAccelerationDisabled) || Has(BlockRun));

    public bool IsGlidingInAir() => State.GlidingInAir && !IsGrounded && !Has(FlightDisabled);

    public bool CanStartFlightLanding() => CanRunOnGround() && Has(GlidingInAir);

    public bool NeedForceLanding() => Has(FlightDisabled);

    protected bool Has(UnitAttribute attribute) => State.Attributes.Has(attribute);

    /// Whether the unit has left its perch. There is no delay as for other falls, because perches are high.
    protected bool IsOffPerch() => !IsSitting && !IsGrounded;

    /// Whether the unit has jumped off a wall. Such a jump counts as a fall at once, even near the ground.
    protected bool IsOffWall() => CanStartFalling() || !IsGrounded && !WallRunning && IsPlayingJumpAnimation;

    protected bool CannotWallRun() => !CanWallRunning() && !HasActiveSkills;

    /// Adds the transitions that all heroes share and that are checked first: landing after the start, skills that control the body, death,
    /// and standing still for cutscenes.
    protected void AddUsual(
        ThirdPersonMovementStateMachine machine,
        ICameraManager cameraManager,
        IBaseState landingAtStart,
        IBaseState empty,
        IBaseState ground,
        Func<bool>? canLaunchEmpty = null
    )
    {
        var dead = new DeadMovementState(unit, cameraManager);
        var cinematic = new CinematicMovementState(unit, cameraManager);
        machine.Always(
            (landingAtStart, IsInitializing),
            (empty, canLaunchEmpty ?? CanLaunchEmpty),
            (dead, IsDead),
            (cinematic, IsCinematicPlaying)
        );
        machine.From(cinematic, (empty, () => !IsCinematicPlaying()));
        machine.From(dead, (ground, CanRunOnGround));
    }

    /// Adds the transition for heroes who do not perch: they get up at once.
    protected void AddGettingUp(ThirdPersonMovementStateMachine machine, ICameraManager cameraManager, IBaseState ground)
    {
        var gettingUp = new OnPillarClearMovementState(unit, cameraManager);
        machine.Always((gettingUp, CanSit));
        machine.From(gettingUp, (ground, CanRunOnGround));
    }

    /// Adds the crouched movement for following somebody.
    protected void AddCrouch(ThirdPersonMovementStateMachine machine, ICameraManager cameraManager, IBaseState empty)
    {
        var crouch = new CrouchMovementState(unit, cameraManager);
        machine.Always((crouch, () => IsChasingEnemy));
        machine.From(crouch, (empty, () => !IsChasingEnemy));
    }
}
