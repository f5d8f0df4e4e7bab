using System.Diagnostics.CodeAnalysis;

namespace Korrin.Units.CoreUnit;

/// Finds targets and their positions.
public static partial class UnitUtils
{
    private const float FacingAngle = 60;
    private const int MostFound = 10;

    /// Metres up or down beyond which an invulnerable unit is no target.
    private const float OutOfReach = 2.5f;

    /// Metres within which another enemy is a better target than an invulnerable one.
    private const float OtherFoes = 15;

    private static readonly UnitAttribute[] NoGoals =
    [
        UnitAttributesUtility.Invulnerable,
        UnitAttributesUtility.Hydrant,
        UnitAttributesUtility.Lootbox,
    ];

    private static readonly Collider[] Found = new Collider[64];

    public static List<UnitTeam> GetTargetTeams(this IUnit unit, InteractionMode interactionMode) =>
        (interactionMode, unit.Team) switch
        {
            (InteractionMode.All, UnitTeam.Player or UnitTeam.Enemy or UnitTeam.Neutral) =>
            [
                UnitTeam.Player,
                UnitTeam.Enemy,
                UnitTeam.Neutral,
            ],
            (InteractionMode.Friendly, UnitTeam.Player or UnitTeam.Neutral) or (InteractionMode.Opposite, UnitTeam.Enemy) =>
            [
                UnitTeam.Player,
                UnitTeam.Neutral,
            ],
            (InteractionMode.Friendly, UnitTeam.Enemy) or (InteractionMode.Opposite, UnitTeam.Player or UnitTeam.Neutral) =>
            [
                UnitTeam.Enemy,
            ],
            _ => throw new NotImplementedException($"The unit team of type {nameof(UnitTeam)} is not supported."),
        };

    /// The units in a sphere. One with several colliders is there several times. Neutral units count as the player's.
    public static List<IUnit> GetTargetsInSphere(
        Vector3 position,
        float radius,
        IReadOnlyList<IUnit>? excludedTargets,
        UnitTeam excludeTeam
    )
    {
        var layers = excludeTeam switch
        {
            UnitTeam.Player => EnemyLayer,
            UnitTeam.Enemy => PlayerLayer,
            _ => (Layers)EnemyLayer | PlayerLayer,
        };
        List<IUnit> units = [];
        foreach (var collider in Found.AsSpan(0, Physics.Overlap(Shape.Sphere(radius), new(position, default), layers, Found)))
            if (collider.Find<IUnit>() is { } unit && excludedTargets?.Contains(unit) != true)
                units.Add(unit);
        return units;
    }

    /// The units in a sphere, without those on another floor. For effects on the ground.
    public static List<IUnit> GetTargetsOnGround(
        Vector3 position,
        float radius,
        IReadOnlyList<IUnit>? excludedTargets,
        UnitTeam excludeTeam
    ) => GetTargetsInSphere(position, radius, excludedTargets, excludeTeam).FindAll(unit => Ground.IsReached(position, unit.Body.Position));

    public static bool TryGetPlayerUnit(Collider collider, [NotNullWhen(true)] out IUnit? unit)
    {
        unit = collider.SceneObject.Layer == PlayerLayer ? collider.Find<IUnit>() : null;
        return unit.IsPlayer();
    }

    public static IEnumerable<IUnit> GetAliveTargets(this IUnit unit) =>
        unit.CombatManager.EnemyAround.Where(enemy => IsAliveTarget(enemy) && !unit.IsWastedOn(enemy));

    /// Whether the target is invulnerable now and would only draw attacks away from others: a boss on his bridge, or a boss who changes his
    /// stage while his crew is near.
    public static bool IsWastedOn(this IUnit unit, IUnit target) =>
        target.HasAttribute(UnitAttributesUtility.Invulnerable)
        && (
            MathF.Abs(target.Body.Position.Y - unit.Body.Position.Y) > OutOfReach
            || unit.Team != UnitTeam.Enemy && unit.HasFoeWithin(OtherFoes)
        );

    /// Whether an enemy that can be beaten now is within this distance in metres.
    private static bool HasFoeWithin(this IUnit unit, float distance)
    {
        var enemies = unit.CombatManager.EnemyAround;
        for (var i = 0; i < enemies.Count; i++)
            if (IsAliveTarget(enemies[i]) && enemies[i].CanBeBeaten() && unit.DistanceBetweenCenters(enemies[i]) < distance)
                return true;
        return false;
    }

    /// Whether this enemy is a useful target now. Hydrants and crabs do not belong to a fight.
    public static bool CanBeBeaten(this IUnit foe) => foe.IsExist && !foe.State.Attributes.HasAny(NoGoals);

    /// The unit to turn to. For melee attacks it must not stand too far to the side.
    public static IUnit? GetClosestUnit(this IUnit unit, bool isRange)
    {
        var sideRange = unit.Stats.GetStaticStat(StaticStatsUtility.ATTACK_Z_RANGE);
        var enemies = unit.CombatManager.EnemyAround;
        IUnit? closest = null;
        var best = float.MaxValue;
        for (var i = 0; i < enemies.Count; i++)
        {
            var enemy = enemies[i];
            if (!IsAliveTarget(enemy) || unit.IsWastedOn(enemy) || !isRange && unit.GetSideDistance(enemy) > sideRange)
                continue;
            var distance = unit.GetForwardDistance(enemy);
            if (distance < best)
            {
                closest = enemy;
                best = distance;
            }
        }
        return closest;
    }

    /// Turns to an enemy. If units that were hit last are still within range, it does not turn.
    public static IUnit? TryTurnToClosestEnemy(this IUnit unit, Vector2 validRange, bool isRange)
    {
        if (unit.CombatManager.EnemyAround.Count == 0 || unit.HasAttackedTargetsNearUnit(validRange))
            return null;
        var enemy = unit.GetClosestUnit(isRange);
        if (enemy is not null)
            unit.Movement.LookAtTarget(enemy.Body.Transform, ignoreState: true);
        return enemy;
    }

    public static bool HasAttackedTargetsNearUnit(this IUnit unit, Vector2 validRange)
    {
        foreach (var target in unit.Stats.LastAttack.Targets ?? [])
            if (target.IsExist && unit.IsFacingToTarget(target.Body.Transform) && unit.IsTargetInCorrectRange(target, validRange))
                return true;
        return false;
    }

    public static bool IsTargetInCorrectRange(this IUnit unit, IUnit enemy, Vector2 validRange) =>
        validRange.IsBetween(Vector3.Distance(unit.Body.Position, enemy.Body.Position));

    public static bool IsFacingToTarget(this IUnit unit, Transform? target) =>
        target.IsAlive && Vector3.Angle(unit.Body.Forward, (target.Position - unit.Body.Position).Normalized) <= FacingAngle;

    /// Degrees to an enemy, from 0 to 90. Straight behind counts like straight ahead.
    public static float GetDirectionAngle(this IUnit unit, IUnit enemy)
    {
        var angle = Vector3.Angle(unit.Body.Forward, unit.DirectionTo(enemy, 1)) % 180;
        return angle >= 90 ? 180 - angle : angle;
    }

    public static float GetSideDistance(this IUnit unit, IUnit enemy) =>
        MathF.Abs(Vector3.Distance(unit.Body.Position, enemy.Body.Position) * MathF.Sin(float.Radians(unit.GetDirectionAngle(enemy))));

    public static float GetForwardDistance(this IUnit unit, IUnit enemy) =>
        MathF.Abs(Vector3.Distance(unit.Body.Position, enemy.Body.Position) * MathF.Cos(float.Radians(unit.GetDirectionAngle(enemy))));

    public static float DistanceBetweenCenters(this IUnit unit, IUnit target) =>
        unit.IsExist && target.IsExist ? Vector3.Distance(unit.Body.Position, target.Body.Position) : 0;

    public static float HorizontalDistanceBetweenCenters(this IUnit unit, IUnit target) =>
        unit.IsExist && target.IsExist ? (unit.Body.Position - target.Body.Position).Flat.Length() : 0;

    public static float DistanceBetweenColliders(this IUnit unit, IUnit? target) =>
        target is { IsExist: true } && unit.IsExist ? unit.DistanceBetweenCenters(target) - Radii(unit, target) : 0;

    public static float HorizontalDistanceToCollider(this IUnit? unit, IUnit? target) =>
        unit is { IsExist: true } && target is { IsExist: true } ? unit.HorizontalDistanceBetweenCenters(target) - Radii(unit, target) : 0;

    /// Metres between the two bodies; below 0 if one of them no longer exists.
    public static float DistanceToCollider(this IUnit? unit, IUnit? target) =>
        unit?.Body is null || target?.Body is null ? 0 : unit.DistanceBetweenCenters(target) - Radii(unit, target);

    public static Vector3 DirectionTo(this IUnit unit, IUnit enemy, float scale) =>
        (enemy.Body.Position - unit.Body.Position).Normalized * scale;

    public static Vector3 GetBehindBackPosition(this IUnit unit, IUnit target) =>
        target.Body.Position - target.Body.Forward * Radii(unit, target);

    /// Whether the unit is at a point; height does not count.
    public static bool IsReachedPoint(this IUnit unit, Vector3 point) =>
        (point - unit.Body.Position).Flat.LengthSquared() <= unit.Body.Radius.Sqr();

    /// Whether a place lies in front of the camera, though perhaps beside the picture.
    public static bool IsInCameraViewPort(SceneCamera camera, Vector3 worldPosition) =>
        Vector3.Dot(worldPosition - camera.Transform.Position, camera.Transform.Forward) > 0;

    /// Finds objects in a direction whose distance is between the filter's X and Y.
    public static bool TryFindComponents<T>(
        Vector3 position,
        Vector3 direction,
        Vector2 distanceFilter,
        string layerName,
        out List<T>? result,
        Func<T, bool>? filter = null
    )
        where T : class
    {
        result = null;
        if (distanceFilter.IsZero() || distanceFilter.Min() < 0)
            return false;

        Span<Hit> hits = new Hit[MostFound];
        var count = Physics.Sweep(
            Shape.Sphere(distanceFilter.Y),
            new(position, direction),
            distanceFilter.Y,
            (Layers)Layer.Named(layerName),
            hits
        );
        foreach (var hit in hits[..count])
        {
            var distance = (hit.Collider!.Transform.Position - position).LengthSquared();
            if (distance < distanceFilter.X.Sqr() || distance > distanceFilter.Y.Sqr())
                continue;
            if (hit.Collider.Find<T>() is { } found && filter?.Invoke(found) != false)
                (result ??= new(count)).Add(found);
        }
        return result is not null;
    }

    public static int GetCollidersInDamageArea(
        this IUnit unit,
        DamageObject damage,
        Layers unitHitLayers,
        Span<Collider> results,
        Vector3 unitPosition
    )
    {
        var body = unit.Body.Transform;
        var scale = body.LocalScale.X;
        var center = damage.Collider.GetPosition(unitPosition, scale, unit.Body.Forward);
        return Physics.Overlap(Shape.Box(damage.Collider.GetSize(scale)), new(center, body.Rotation), unitHitLayers, results);
    }

    private static bool IsAliveTarget(IUnit? target) =>
        target is { IsExist: true } && !target.HasAnyAttribute(UnitAttributesUtility.DeadAttributes);

    private static float Radii(IUnit unit, IUnit target) => unit.Body.Radius + target.Body.Radius;
}
