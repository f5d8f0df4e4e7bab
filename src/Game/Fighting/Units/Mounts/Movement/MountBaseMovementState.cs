/*
 * Approaches the requested velocity with limited acceleration, then turns and animates the mount
 * by what it really reached.
 */
namespace Korrin.Units;

/// Moves at a constant height.
public sealed class MountBaseMovementState(MountController mount, MountBaseMovementConfig config, IInputManager inputs)
    : AbstractMountMovementState(mount, config, inputs)
{
    private Vector3 _velocity;

    public override void Enter() => _velocity = Vector3.Zero;

    public override void OnUpdate()
    {
        var wanted = State.MoveDirection.OnGround * (State.Speed * BaseConfig.MovementSpeed * Boost);
        // Stores the velocity left after collisions, so a mount stopped by a wall has to speed up
        // again from zero.
        _velocity = Move(Vector3.MoveTowards(_velocity, wanted, BaseConfig.MovementAcceleration * Clock.Delta)).Flat;
        State.HorizontalVelocity = _velocity;
        Turn(State.LookDirection.OnGround);
        Animate(_velocity.Length());
    }
}
