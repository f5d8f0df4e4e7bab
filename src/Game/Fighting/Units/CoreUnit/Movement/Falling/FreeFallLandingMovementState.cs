using static Korrin.Units.CoreUnit.UnitAttributesUtility;

namespace Korrin.Units.CoreUnit;

/// Lands. The state lasts as long as the animation.
public class FreeFallLandingMovementState(IUnit unit, FreeFallMoveStateSettings freeFallSettings, ICameraManager cameraManager)
    : AbstractMovementState(unit, cameraManager)
{
    /// Metres below the feet where the floor is expected. A unit that gets lower has missed the floor, and goes on falling.
    private const float Reach = 1.2f;

    private double _exitTime;
    private float _lowest;
    private float _fallSpeed;

    public override void Enter()
    {
        CameraManager.SetCamera(Unit.GetCameraType());
        Apply(Landing);
        _exitTime = Clock.Now + PlayLandingAnimation(Body.Velocity.Flat.Length());
        foreach (var skill in freeFallSettings.SkillsToResetCooldown)
            Unit.CombatManager.ActiveSkills?.Get(skill)?.Reset();
        (_lowest, _fallSpeed) = (Body.Position.Y - Reach, Body.Velocity.Y);
        // Presses the body down only with a floor below. At an edge or on a steep roof it would be thrown down to the street.
        if (HasFloor())
            Body.Velocity -= Vector3.Up * Body.CalculatedMaxFallSpeed;
    }

    public override void Exit()
    {
        Remove(Landing);
        Unit.Events.Fire(new UnitLandedSignal(Unit));
    }

    protected override void Move(Vector2 moveDirection, Vector2 lookDirection, float speed)
    {
        Unit.ResetSkinLookDirection();
        if (!Body.IsGrounded)
            Body.ApplyGravity(Clock.Delta);
        Body.ApplyVelocity(Clock.Delta);
        var isPast = Body.Position.Y < _lowest;
        if (isPast)
            Body.Velocity = Body.Velocity with { Y = MathF.Max(Body.Velocity.Y, _fallSpeed) };
        if (isPast || Clock.Now >= _exitTime)
            Remove(Landing);
    }

    /// Lamps and benches do not count, because falling units pass through them.
    private bool HasFloor() =>
        Unit.Detector.HasRayHit(
            new(Body.ColliderCenter, Vector3.Down),
            Body.Height / 2 + Reach,
            Settings.WalkableLayer & ~(Layers)UnitUtils.EnvironmentDecorLayer,
            out var floor
        )
        && Vector3.Angle(Vector3.Up, floor.Normal) <= Body.CharacterController.SteepestSlope;

    /// Plays the landing animation. Returns its duration in seconds.
    protected virtual float PlayLandingAnimation(float horizontalVelocity)
    {
        var fallingState = freeFallSettings.FallingStateVelocityPattern.At(Body.Velocity.Y / Unit.Settings.MaxFallSpeed);
        var landing = freeFallSettings.GetLandingConfig(fallingState, horizontalVelocity);
        return Animator.SetTrigger(landing.LandingAnimation) * landing.AnimationDurationScale;
    }
}
