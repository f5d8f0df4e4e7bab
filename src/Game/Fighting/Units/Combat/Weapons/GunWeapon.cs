namespace Korrin.Units.CoreUnit.Combat;

/// A gun with a laser line that shows where it will hit.
public sealed class GunWeapon : ShootingWeapon
{
    /// Whether the gun turns to its target.
    public bool EnableLookAt { get; init; } = true;

    public override void Aim(Func<Vector3> targetPosition)
    {
        EnableLaser = true;
        Laser?.SetTargetPositionGetter(targetPosition);
        if (EnableLookAt)
            Transform.LookAt(targetPosition());
    }

    public override void StopAim() => EnableLaser = false;
}
