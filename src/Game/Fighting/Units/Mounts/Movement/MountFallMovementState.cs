/*
 * Moves a falling mount with the horizontal velocity it already has and watches for the ground.
 * OnUpdate records the falling speed, which Exit needs to choose whether a landing effect is
 * shown.
 */
namespace Korrin.Units;

/// Keeps the direction until the mount reaches the ground.
public sealed class MountFallMovementState(
    MountController mount,
    GroundMountMovementConfig config,
    IInputManager inputs,
    EffectsPoolsManger effects
) : AbstractGroundMountMovementState(mount, config, inputs)
{
    private float _landingSpeed;

    public override void Enter() => State.IsGrounded = false;

    public override void OnUpdate()
    {
        Fall();
        _landingSpeed = State.VerticalVelocity;
        State.HorizontalVelocity = Move(State.HorizontalVelocity + Vector3.Up * State.VerticalVelocity).Flat;
        Turn(State.LookDirection.OnGround);
        // A mount that is still rising never counts as grounded, even with ground in reach.
        State.IsGrounded = State.VerticalVelocity <= 0 && (IsStanding || TryFindGround(out _));
        Animate(0);
    }

    public override void Exit()
    {
        // Downward speeds are negative: with a limit of -10, landing at -12 is hard and at -8 is
        // not.
        var hasLandedHard = State.IsGrounded && _landingSpeed < Config.MaxSpeedForLandEffect;
        if (Rider is not null && hasLandedHard && Config.LandEffectId is { } effect && TryFindGround(out var ground))
            effects.ShowAt(effect, ground);
    }
}
