using static Korrin.Units.CoreUnit.UnitAttributesUtility;

namespace Korrin.Units.CoreUnit;

/// Lands, for as long as the animation takes.
public class FreeFallLandingMovementState(IUnit unit, FreeFallMoveStateSettings freeFallSettings, ICameraManager cameraManager)
    : AbstractMovementState(unit, cameraManager)
{
    private double _exitTime;

    public override void Enter()
    {
        CameraManager.SetCamera(Unit.GetCameraType());
        Apply(Landing);
        _exitTime = Clock.Now + PlayLandingAnimation(Body.Velocity.Flat.Length());
        foreach (var skill in freeFallSettings.SkillsToResetCooldown)
            Unit.CombatManager.ActiveSkills?.Get(skill)?.Reset();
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
        Body.ApplyVelocity(Clock.Delta);
        if (Clock.Now >= _exitTime)
            Remove(Landing);
    }

    /// Plays the landing, and answers the seconds that it takes.
    protected virtual float PlayLandingAnimation(float horizontalVelocity)
    {
        var fallingState = freeFallSettings.FallingStateVelocityPattern.At(Body.Velocity.Y / Unit.Settings.MaxFallSpeed);
        var landing = freeFallSettings.GetLandingConfig(fallingState, horizontalVelocity);
        return Animator.SetTrigger(landing.LandingAnimation) * landing.AnimationDurationScale;
    }
}
