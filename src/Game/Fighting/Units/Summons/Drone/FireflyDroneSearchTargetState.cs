/*
 * Looks on each update for a living enemy with HasAgro to aim at, and leaves it to the state
 * machine to go on once there is a target.
 */
namespace Korrin.Units;

/// Chooses the farthest shooter, otherwise the farthest melee enemy, otherwise a boss. Enemies that no other drone has chosen come first.
public sealed class FireflyDroneSearchTargetState(FireflyDroneState state) : FireflyDroneAbstractState(state)
{
    private static readonly BotGroupId[] Preferred = [BotGroupId.Range, BotGroupId.Melee, BotGroupId.Boss];

    /// <summary>
    /// Clearing the target also removes its mark, so the drone's previous target counts as free
    /// again.
    /// </summary>
    public override void Enter() => State.Aim(null);

    /// <summary>
    /// The second pass runs only if the first finds nobody, so a free boss is preferred to a marked
    /// shooter.
    /// </summary>
    public override void OnUpdate() => State.Aim(Find(skipsChosen: true) ?? Find(skipsChosen: false));

    private IUnit? Find(bool skipsChosen)
    {
        foreach (var group in Preferred)
            if (FindFarthest(group, skipsChosen) is { } enemy)
                return enemy;
        return null;
    }

    private IUnit? FindFarthest(BotGroupId group, bool skipsChosen)
    {
        IUnit? farthest = null;
        // Lower than any squared distance, so an enemy at distance 0 can still be chosen.
        var most = -1f;
        foreach (var enemy in State.Owner.CombatManager.EnemyProvider.ActiveEnemy)
        {
            if (!enemy.BotGroupId.Equals(group) || enemy.Unit is not { IsExist: true, State.HasAgro: true, Health.CurrentHp: >= 1 } unit)
                continue;
            if (skipsChosen && unit.HasAttribute(UnitAttributesUtility.TargetedByFireflyDrone))
                continue;
            // Measured from the owner, not from the drone.
            var distance = Vector3.DistanceSquared(unit.Body.Position, State.Owner.Body.Position);
            if (distance > most)
            {
                farthest = unit;
                most = distance;
            }
        }
        return farthest;
    }
}
