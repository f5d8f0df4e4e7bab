namespace Korrin.Units.CoreUnit;

public sealed class EnemyMovementStateMachineFactory(IUnit unit, ICameraManager cameraManager) : BaseMovementStateMachineFactory(unit)
{
    public override IMovementStateMachine GetStateMachine(ThirdPersonMovementSettings settings)
    {
        var startLanding = new StartLandingMovementState(Unit, cameraManager);
        var startFall = new StartFallMovementState(Unit, cameraManager, ignoreDisabledGravity: false);
        // The camera is none: enemies must not move the player's.
        var ground = new GroundedMovementState(Unit, settings.GroundedSettings, new MockCameraManager(), null);
        var empty = new EmptyMovementState(Unit, cameraManager);

        var machine = new ThirdPersonMovementStateMachine();
        machine.Always((empty, () => CanLaunchEmpty() || !Gravity));
        machine.From(empty, (startFall, CanStartFriendlyFalling), (startLanding, CanStartReactionFalling), (ground, CanRunOnGround));
        machine.From(ground, (startFall, CanStartFriendlyFalling), (startLanding, CanStartReactionFalling));
        machine.From(startFall, (ground, CanRunOnGround), (empty, () => SkillOrReactionRunning() || !Gravity));
        machine.From(startLanding, (ground, CanRunOnGround), (empty, () => SkillOrReactionRunning() || !Gravity));
        machine.SetState(empty);
        return machine;
    }

    /// Whether it falls; without the wait that heroes have.
    public bool CanStartReactionFalling() => !SkillOrReactionRunning() && !IsGrounded && !State.IsDead && Gravity;

    /// Whether it falls and comes down on its feet: a friend who gets off a broom, or is thrown off something.
    private bool CanStartFriendlyFalling() => Unit.Team != UnitTeam.Enemy && CanStartReactionFalling();
}
