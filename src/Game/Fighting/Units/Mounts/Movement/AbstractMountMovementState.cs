/*
 * Provides the steps that mount movement states share. A state's OnUpdate, run through
 * MountController.Move, reads the request from State, calls Move to drive the capsule, Turn to
 * rotate at a limited speed and Animate to show the result. The second class adds the search for
 * ground and gravity. Those two only deliver a point or change a velocity, so the state itself has
 * to act on them.
 */
namespace Korrin.Units;

/// Moves the capsule of a mount and sets its animations.
public abstract class AbstractMountMovementState(MountController mount, MountBaseMovementConfig config, IInputManager inputs) : IBaseState
{
    private const string BoostAction = "MountBoost";

    private static readonly NameId WalkSpeed = "WalkSpeed";
    private static readonly NameId IsInAir = "IsInAir";

    private readonly CapsuleMover _mover = mount.Get<CapsuleMover>();

    protected MountBaseMovementConfig BaseConfig => config;
    protected MountState State => mount.State;
    protected IUnit? Rider => mount.Rider;
    protected Transform Transform => mount.Transform;
    protected bool IsStanding => _mover.IsGrounded;
    protected Animator? Animator { get; } = mount.Find<Animator>(In.AllChildren);

    /// The factor for the speed while the boost button is held.
    protected float Boost => IsPressed(BoostAction) ? config.BoostMovementScale : 1;

    /// Touch controls have separate buttons for up and down.
    protected float HeightControl => inputs.Input.Value.HeightControlDirection.Y;

    public virtual void Enter() { }

    public virtual void Exit() { }

    public abstract void OnUpdate();

    public void OnLightUpdate() { }

    public void OnFixedUpdate() { }

    protected bool IsPressed(string action) => inputs.States.GetActionState(action).State is ButtonState.Press or ButtonState.Hold;

    /// Moves the body. Returns the velocity that remains after collisions.
    protected Vector3 Move(Vector3 velocity)
    {
        // Without elapsed time the division below would fail. The result is then zero, so a caller
        // that stores it loses its speed.
        if (Clock.Delta <= 0 || velocity == Vector3.Zero)
            return Vector3.Zero;
        var before = Transform.Position;
        _mover.Move(velocity * Clock.Delta);
        // Measured from the real change of place: at 5 metres a second and a delta of 0.1 the step
        // is 0.5, but if a wall stops it after 0.2, the result is 2.
        return (Transform.Position - before) / Clock.Delta;
    }

    protected void Turn(Vector3 direction)
    {
        // A zero vector has no heading, so the mount keeps its rotation.
        if (direction != Vector3.Zero)
            Transform.Rotation = Quaternion.TurnTowards(Transform.Rotation, Quaternion.Look(direction), config.RotationSpeed * Clock.Delta);
    }

    protected void Animate(float walkSpeed)
    {
        Animator?.Set(WalkSpeed, walkSpeed);
        Animator?.Set(IsInAir, !State.IsGrounded);
    }
}

/// The base for mounts that can change their height.
public abstract class AbstractGroundMountMovementState(MountController mount, GroundMountMovementConfig config, IInputManager inputs)
    : AbstractMountMovementState(mount, config, inputs)
{
    protected GroundMountMovementConfig Config => config;

    protected bool TryFindGround(out Vector3 ground)
    {
        // The length counts from the raised start: with the defaults 1 + 2 = 3 metres, ending 2
        // below the feet.
        var isFound = Physics.Cast(
            new(Transform.Position + Vector3.Up * config.GroundCheckHeight, Vector3.Down),
            config.GroundCheckHeight + config.GroundCheckDistance,
            config.GroundLayer,
            out var hit
        );
        ground = isFound ? hit.Point : default;
        return isFound;
    }

    /// <summary>
    /// Slows a rise as well as speeding up a fall: with a gravity of 30 and a delta of 0.1, 10
    /// becomes 7. It stops at -MaxFallSpeed.
    /// </summary>
    protected void Fall() =>
        State.VerticalVelocity = float.MoveTowards(State.VerticalVelocity, -config.MaxFallSpeed, config.Gravity * Clock.Delta);
}
