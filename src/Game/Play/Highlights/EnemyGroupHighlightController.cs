namespace Korrin.Session;

/// Marks a whole group when one of its members attacks the player.
public sealed class EnemyGroupHighlightController(
    ISignalObservable signalObservable,
    IPlayerProvider playerProvider,
    IEnemyGroupService enemyGroupService
) : IInitialize, IDisposable
{
    public void Initialize()
    {
        signalObservable.Subscribe<ActivateEnemyGroupIndicatorsSignal>(SelectGroup);
        signalObservable.Subscribe<DeactivateEnemyIndicatorsSignal>(DeselectAll);
    }

    public void Dispose()
    {
        signalObservable.Unsubscribe<ActivateEnemyGroupIndicatorsSignal>(SelectGroup);
        signalObservable.Unsubscribe<DeactivateEnemyIndicatorsSignal>(DeselectAll);
    }

    private void SelectGroup(ActivateEnemyGroupIndicatorsSignal signal)
    {
        foreach (var unit in enemyGroupService.Get(signal.GroupId))
            FindHighlight(unit)?.EnableHighlight();
    }

    private void DeselectAll()
    {
        if (playerProvider.Unit is not { IsExist: true } player)
            return;
        foreach (var unit in player.CombatManager.EnemyAround)
            FindHighlight(unit)?.DisableHighlight();
    }

    private static BaseHeroSenseObject? FindHighlight(IUnit unit) =>
        unit.HasAttribute(UnitAttributesUtility.Lootbox) ? null : unit.Body.Transform.Find<BaseHeroSenseObject>(In.Children);
}
