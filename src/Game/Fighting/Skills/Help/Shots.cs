namespace Korrin.Units.CoreUnit.Skills;

/// What skills that fire things share.
public static class Shots
{
    /// Degrees; what is farther to the side a shot does not follow.
    public const float WidestTurn = 60;

    /// A shot that can be started; none when nothing of that kind is there.
    public static Projectile? Prepare(
        PoolableElementId? kind,
        DamageObject damage,
        IProjectileMovement movement,
        float lifetime,
        Vector3 scale
    ) =>
        PoolsManager
            .Instance?.RetrieveElement<Projectile, (float Lifetime, Vector3 Scale)>(
                kind,
                (lifetime, scale),
                static (projectile, with) =>
                {
                    projectile.HideTime = with.Lifetime;
                    projectile.Transform.LocalScale = with.Scale;
                }
            )
            ?.SetDamage(damage)
            .SetMovement(movement);

    /// The way to the target's chest, wherever it goes; without a target straight ahead.
    public static IProjectileMovement To(IUnit? target, float speed, float turnSpeed, bool onlyForward = false)
    {
        var chest = target is { IsExist: true } ? target.Animator.Bones.GetBone(HumanBone.Chest) : null;
        var config = new ProjectileMovementConfig
        {
            Speed = speed,
            TurnToTargetSpeed = turnSpeed,
            Target = chest is null ? null : target,
        };
        return chest is null || onlyForward
            ? new ForwardProjectileMovement(config, chest is null ? null : new TransformProjectileTarget(chest), WidestTurn)
            : new AimProjectileMovement(config, new TransformProjectileTarget(chest));
    }

    /// The direction from a place of the unit's to the target's chest; without a target where the unit looks.
    public static Vector3 DirectionTo(this IUnit unit, IUnit? target, Vector3 from) =>
        target is { IsExist: true } ? (target.Animator.Bones.GetBone(HumanBone.Chest).Position - from).Normalized : unit.Body.Forward;
}
