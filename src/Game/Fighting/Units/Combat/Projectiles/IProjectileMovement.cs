namespace Korrin.Units.CoreUnit.Combat;

/// How one shot flies.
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

    /// How quickly it turns to the target: shares of what is missing, each second.
    public float TurnToTargetSpeed { get; init; }
    public IUnit? Target { get; init; }
    public Transform? Transform { get; init; }
}
