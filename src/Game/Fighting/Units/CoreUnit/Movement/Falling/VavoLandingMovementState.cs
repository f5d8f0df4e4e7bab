/*
 * Compares the speeds at touchdown with the limits in landingSettings and plays either a stomp or
 * the inherited landing.
 */
namespace Korrin.Units.CoreUnit;

/// Lands with a stomp after a fast vertical fall.
public sealed class VavoLandingMovementState(
    IUnit unit,
    VavoLandingMovementStateSettings landingSettings,
    FreeFallMoveStateSettings freeFallSettings,
    ICameraManager cameraManager
) : FreeFallLandingMovementState(unit, freeFallSettings, cameraManager)
{
    protected override float PlayLandingAnimation(float horizontalVelocity)
    {
        // Both limits are exclusive. With 8 and 5, a unit at 3 across and Y = -6 stomps; at Y = -5
        // it lands normally.
        var isStomp = horizontalVelocity < landingSettings.MaxHorizontalVelocity && -Body.Velocity.Y > landingSettings.MinVerticalVelocity;
        if (!isStomp)
            return base.PlayLandingAnimation(horizontalVelocity);
        Body.Velocity = Vector3.Zero;
        Remove(UnitAttributesUtility.FloatInAir);
        return Animator.SetTrigger(landingSettings.LandingWithStomp);
    }
}
