namespace Korrin.Units;

/// Jumps; this is only the way up.
public sealed class MountJumpMovementState(MountController mount, GroundMountMovementConfig config, IInputManager inputs)
    : AbstractGroundMountMovementState(mount, config, inputs)
{
    /// The share of its speed with which it leaps out of standing, as at a fence that holds it.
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
