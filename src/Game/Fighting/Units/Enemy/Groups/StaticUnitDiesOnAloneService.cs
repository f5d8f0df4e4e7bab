/*
 * Listens for health loss and, when it leaves a grouped enemy without health, checks whether only
 * units marked StaticUnitDestroy survive in that group; if so, it kills them.
 */
using static Korrin.Units.CoreUnit.UnitAttributesUtility;

namespace Korrin.Units;

/// Destroys static units of a fight when all other units of their group are dead.
public sealed class StaticUnitDiesOnAloneService(
    ISignalObservable signalBus,
    IEnemyGroupService enemyGroupService,
    IAdditionalUnitInSpawnStateProvider additionalUnits
) : INeedInitialize, IDisposable
{
    public void Initialize() => signalBus.Subscribe<SubtractUnitHealthSignal>(UnitHurt);

    public void Dispose() => signalBus.Unsubscribe<SubtractUnitHealthSignal>(UnitHurt);

    private void UnitHurt(SubtractUnitHealthSignal signal)
    {
        if (signal.Unit is not { Team: UnitTeam.Enemy, EnemyController.EnemyGroup: { } group } unit || IsAlive(unit))
            return;
        var survivors = enemyGroupService.Get(group).FindAll(IsAlive);
        // Units still on their way keep the static ones alive. With no survivors TrueForAll is
        // true, and the loop below does nothing.
        if (
            additionalUnits.HasAdditionalUnitsInSpawnState(group)
            || !survivors.TrueForAll(survivor => survivor.HasAttribute(StaticUnitDestroy))
        )
            return;
        // FindAll made a separate list, so deaths that change the active enemies do not disturb
        // this loop.
        foreach (var survivor in survivors)
        {
            survivor.State.Attributes.TryApply(Dying);
            survivor.DeathHandler.Death();
        }
    }

    private static bool IsAlive(IUnit unit) => unit.State.Health.CurrentValue > 0;
}
