/*
 * Builds the movement state machine for a ride and connects its states. The states never call each
 * other: they set IsGrounded and JumpRequested on the mount's shared State, and the conditions
 * given here read those flags.
 */
namespace Korrin.Units;

public interface IMountMovementStateMachineFactory
{
    /// Creates the state machine for one ride.
    StateMachine Create(MountController mount, MountConfig config);
}

/// Most mounts run, jump, and fall or fly. The simplest ones only move at a constant height.
public sealed class MountMovementStateMachineFactory(EffectsPoolsManger effects, ICameraManager cameraManager, IInputManager inputs)
    : IMountMovementStateMachineFactory
{
    public StateMachine Create(MountController mount, MountConfig config)
    {
        var machine = new StateMachine();
        var state = mount.State;
        // State belongs to the mount and not to the machine, so a jump request or speed left there
        // would carry over into this ride.
        state.JumpRequested = false;
        state.VerticalVelocity = 0;
        state.HorizontalVelocity = Vector3.Zero;
        // Flying configs take this branch too; SetUp tells them apart.
        if (config.MovementConfig is GroundMountMovementConfig walking)
            SetUp(machine, mount, walking);
        else
            machine.SetState(new MountBaseMovementState(mount, config.MovementConfig, inputs));
        return machine;
    }

    private void SetUp(StateMachine machine, MountController mount, GroundMountMovementConfig config)
    {
        var state = mount.State;
        var grounded = new MountGroundedMovementState(mount, config, inputs);
        var jump = new MountJumpMovementState(mount, config, inputs);
        AbstractMountMovementState inAir = config is FlyingMountMovementConfig flying
            ? new MountFlyingMovementState(mount, flying, inputs, cameraManager)
            : new MountFallMovementState(mount, config, inputs, effects);
        machine.From(grounded, (inAir, () => !state.IsGrounded), (jump, () => state.JumpRequested));
        machine.From(inAir, (grounded, () => state.IsGrounded));
        // The jump state clears JumpRequested itself once it stops rising. A jump therefore always
        // passes through inAir before the mount is grounded again.
        machine.From(jump, (inAir, () => !state.JumpRequested));
        machine.SetState(grounded);
    }
}
