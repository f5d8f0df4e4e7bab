namespace Korrin.Units;

/// Jumps; this is only the way up.
public sealed class MountJumpMovementState(MountController mount, GroundMountMovementConfig config, IInputManager inputs)
    : AbstractGroundMountMovementState(mount, config, inputs)
{
    private static readonly NameId Jump = "Jump";

    public override void Enter()
    {
        State.VerticalVelocity = Config.JumpSpeed;
        State.IsGrounded = false;
        Animator?.Set(Jump, true);
    }

    public override void OnUpdate()
    {
        Fall();
        if (State.VerticalVelocity <= 0)
            State.JumpRequested = false;
        State.HorizontalVelocity = Move(State.HorizontalVelocity + Vector3.Up * State.VerticalVelocity).Flat;
        Turn(State.LookDirection.OnGround);
        Animate(0);
    }

    public override void Exit()
    {
        Animator?.Set(Jump, false);
        State.JumpRequested = false;
    }
}
