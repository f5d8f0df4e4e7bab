namespace Korrin.Units.CoreUnit.Combat;

/// A gun that shows with a thin line where it will hit.
public sealed class GunWeapon : ShootingWeapon
{
    /// Whether it turns to what it aims at.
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
