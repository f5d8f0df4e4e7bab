/*
 * Moves a mount on the ground by easing a speed share towards what the stick asks for, then
 * scaling it to a velocity. Each update also refreshes IsGrounded, which the state machine reads
 * to leave this state.
 */
using static Korrin.Units.CoreUnit.UnitAttributesUtility;

namespace Korrin.Units;

/// Walks and runs on the ground.
public sealed class MountGroundedMovementState(MountController mount, GroundMountMovementConfig config, IInputManager inputs)
    : AbstractGroundMountMovementState(mount, config, inputs)
{
    private float _speed;

    public override void Enter()
    {
        Rider?.State.Attributes.TryApply(MountedGrounded);
        _speed = 0;
        // Upward speed is dropped on entry, while downward speed is kept.
        State.VerticalVelocity = MathF.Min(State.VerticalVelocity, 0);
        State.IsGrounded = TryFindGround(out _);
    }

    public override void Exit() => Rider?.State.Attributes.TryRemove(MountedGrounded);

    public override void OnUpdate()
    {
        Fall();
        // The cap keeps diagonals from being faster: a stick at (1, 1) has length 1.41 but counts
        // as 1.
        var wanted = MathF.Min(State.MoveDirection.Length(), 1) * State.Speed;
        _speed = float.MoveTowards(_speed, wanted, (_speed < wanted ? Config.MovementAcceleration : Config.MovementFading) * Clock.Delta);
        var way = State.MoveDirection.OnGround.Normalized * (_speed * Config.MovementSpeed * Boost);
        State.HorizontalVelocity = Move(way + Vector3.Up * State.VerticalVelocity).Flat;
        State.IsGrounded = IsStanding || TryFindGround(out _);
        if (IsStanding)
            State.VerticalVelocity = 0;
        Turn(State.LookDirection.OnGround);
        Animate(State.MoveDirection == Vector2.Zero ? 0 : _speed);
    }
}
