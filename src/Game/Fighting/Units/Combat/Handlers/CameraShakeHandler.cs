/*
 * Shakes the camera for hits that the player inflicts and lets every hit go on.
 */
namespace Korrin.Units.CoreUnit.Combat;

public sealed class CameraShakeHandlerBuilder : DamageHandlerBuilder<CameraShakeHandler>;

/// Shakes the camera when the player hits.
public sealed class CameraShakeHandler : AbstractDamageHandler
{
    public override bool CanHandleDamage(IUnit unit, DamageObject receivedDamage, DamageHandlerArguments args) =>
        receivedDamage.TemporaryData.Inflictor.IsPlayer();

    public override bool HandleDamage(IUnit unit, DamageObject receivedDamage, DamageHandlerArguments args)
    {
        // The camera is reached through the victim's animator, but the shake settings belong to
        // the hit.
        unit.Animator.Camera.CamShake(receivedDamage.Effects.ShakeCameraSettings);
        return true;
    }
}
