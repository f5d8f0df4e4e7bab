namespace Korrin.Units;

/// The upward part of a jump.
public sealed class MountJumpMovementState(MountController mount, GroundMountMovementConfig config, IInputManager inputs)
    : AbstractGroundMountMovementState(mount, config, inputs)
{
    /// The least speed of a jump, as a share of the full speed, for a mount that stands, for example because a fence holds it.
    private const float FromStanding = 0.5f;

    private static readonly NameId Jump = "Jump";

    private Vector3 _way;

    public override void Enter()
    {
        var ahead = State.MoveDirection.OnGround.Normalized * (Config.MovementSpeed * FromStanding);
        _way = State.HorizontalVelocity.Length() < ahead.Length() ? ahead : State.HorizontalVelocity;
        State.VerticalVelocity = Config.JumpSpeed;
        State.IsGrounded = false;
        Animator?.Set(Jump, true);
    }

    public override void OnUpdate()
    {
        Fall();
        if (State.VerticalVelocity <= 0)
            State.JumpRequested = false;
        State.HorizontalVelocity = Move(_way + Vector3.Up * State.VerticalVelocity).Flat;
        Turn(State.LookDirection.OnGround);
        Animate(0);
    }

    public override void Exit()
    {
        Animator?.Set(Jump, false);
        State.JumpRequested = false;
    }
}
