namespace Korrin.Units.CoreUnit.Skills;

/// Shared code of skills that shoot.
public static class Shots
{
    /// Degrees to the side beyond which a shot does not follow its target.
    public const float WidestTurn = 60;

    /// Metres above the chest of a target on a ledge from which a shot comes down on it.
    private const float OverLedge = 1.6f;

    /// The share of the way to the target at which the shot has reached that height and turns to the target.
    private const float Aslant = 0.4f;
    private static readonly Layers Ledges = Layers.Of("stage", "Environment", "EnvironmentDecor");

    /// A shot that is ready to be started; null when the projectile does not exist.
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

    /// A movement that follows the target's chest; without a target straight ahead.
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

    /// The way up and over the ledge on which the target stands, for a shot that would burst below it.
    /// None where the straight way is free, or this one is not.
    public static (Vector3 Direction, IProjectileMovement Movement)? OverLedgeTo(IUnit? target, Vector3 start, float speed, float turnSpeed)
    {
        if (target is not { IsExist: true } || target.Animator.Bones.GetBone(HumanBone.Chest) is not { Position: var goal } chest)
            return null;
        if (goal.Y < start.Y || !IsBlocked(start, goal))
            return null;
        // Aslant if there is room, else straight up.
        var above = Vector3.Lerp(start, goal, Aslant) with
        {
            Y = goal.Y + OverLedge,
        };
        if (IsBlocked(start, above))
            above = start with { Y = above.Y };
        if (IsBlocked(start, above) || IsBlocked(above, goal))
            return null;
        var config = new ProjectileMovementConfig
        {
            Speed = speed,
            TurnToTargetSpeed = turnSpeed,
            Target = target,
        };
        return ((above - start).Normalized, new DetourProjectileMovement(config, new TransformProjectileTarget(chest), above));
    }

    private static bool IsBlocked(Vector3 from, Vector3 to) =>
        Physics.Cast(new(from, to - from), Vector3.Distance(from, to), Ledges, out _);

    /// The direction from a point to the target's chest; without a target the direction in which the unit looks.
    public static Vector3 DirectionTo(this IUnit unit, IUnit? target, Vector3 from) =>
        target is { IsExist: true } ? (target.Animator.Bones.GetBone(HumanBone.Chest).Position - from).Normalized : unit.Body.Forward;
}
