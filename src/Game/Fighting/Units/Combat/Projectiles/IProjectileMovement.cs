namespace Korrin.Units.CoreUnit.Combat;

/// The movement of one shot.
public interface IProjectileMovement
{
    IProjectileTarget? Target { get; }
    bool IsMoving { get; }
    void OnMoveStart();
    void OnMoveStop();

    /// Once a frame.
    void Update();
    void SetProjectile(Projectile projectile);
}

public readonly record struct ProjectileMovementConfig
{
    /// Metres a second.
    public float Speed { get; init; }

    /// How fast the shot turns to the target: the share of the remaining angle in a second.
    public float TurnToTargetSpeed { get; init; }
    public IUnit? Target { get; init; }
    public Transform? Transform { get; init; }
}
