/*
 * Wires the movement states of one ride and starts on the ground. The conditions read the mount's
 * shared state, so the states change it and the machine reacts.
 */
namespace Korrin.Units;

/// Of one ride: runs, jumps, and falls or flies.
public sealed class MountMovementStateMachine : StateMachine
{
    public MountMovementStateMachine(MountController mount, GroundMountMovementConfig config, IInputManager inputs, ICameraManager cameraManager, EffectsPoolsManger effects)
    {
        // The state object belongs to the mount and may hold values of an earlier ride, so it is
        // cleared before the first state is entered.
        var state = mount.State;
        (state.JumpRequested, state.VerticalVelocity, state.HorizontalVelocity) = (false, 0, Vector3.Zero);
        var grounded = new MountGroundedMovementState(mount, config, inputs);
        var jump = new MountJumpMovementState(mount, config);
        MountMovementState inAir = config is FlyingMountMovementConfig flying
            ? new MountFlyingMovementState(mount, flying, inputs, cameraManager) : new MountFallMovementState(mount, config, effects);
        this.From(grounded, (inAir, () => !state.IsGrounded), (jump, () => state.JumpRequested));
        this.From(inAir, (grounded, () => state.IsGrounded));
        // The jump lasts as long as its request stays set.
        this.From(jump, (inAir, () => !state.JumpRequested));
        SetState(grounded);
    }

    public void Stop() => ActiveState?.Exit();
}
