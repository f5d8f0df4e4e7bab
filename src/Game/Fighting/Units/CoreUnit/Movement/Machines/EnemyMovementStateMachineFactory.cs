namespace Korrin.Units.CoreUnit;

public sealed class EnemyMovementStateMachineFactory(IUnit unit, ICameraManager cameraManager) : BaseMovementStateMachineFactory(unit)
{
    public override IMovementStateMachine GetStateMachine(ThirdPersonMovementSettings settings)
    {
        var startLanding = new StartLandingMovementState(Unit, cameraManager);
        // The camera is none: enemies must not move the player's.
        var ground = new GroundedMovementState(Unit, settings.GroundedSettings, new MockCameraManager(), null);
        var empty = new EmptyMovementState(Unit, cameraManager);

        var machine = new ThirdPersonMovementStateMachine();
        machine.Always((empty, () => CanLaunchEmpty() || !Gravity));
        machine.From(empty, (startLanding, CanStartReactionFalling), (ground, CanRunOnGround));
        machine.From(ground, (startLanding, CanStartReactionFalling));
        machine.From(startLanding, (ground, CanRunOnGround), (empty, () => SkillOrReactionRunning() || !Gravity));
        machine.SetState(empty);
        return machine;
    }

    /// Whether it falls; without the wait that heroes have.
    public bool CanStartReactionFalling() => !SkillOrReactionRunning() && !IsGrounded && !State.IsDead && Gravity;
}
