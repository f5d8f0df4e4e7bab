namespace Korrin.Units.CoreUnit;

public sealed class EnemyMovementStateMachineFactory(IUnit unit, ICameraManager cameraManager) : BaseMovementStateMachineFactory(unit)
{
    public override IMovementStateMachine GetStateMachine(ThirdPersonMovementSettings settings)
    {
        var startLanding = new StartLandingMovementState(Unit, cameraManager);
        var startFall = new StartFallMovementState(Unit, cameraManager, ignoreDisabledGravity: false);
        // A mock camera, because enemies must not affect the player's camera.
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

    /// Whether the unit is falling. Without the delay that heroes have.
    public bool CanStartReactionFalling() => !SkillOrReactionRunning() && !IsGrounded && !State.IsDead && Gravity;

    /// Whether a unit that is no enemy falls and lands on its feet, for example after getting off a broom.
    private bool CanStartFriendlyFalling() => Unit.Team != UnitTeam.Enemy && CanStartReactionFalling();
}
