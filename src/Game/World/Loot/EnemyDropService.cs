/*
 * Listens to health losses and spawns collectable cash where an enemy stands once its health is 0
 * or less.
 */
namespace Korrin.World;

/// Defeated enemies drop the cash that they carry.
public sealed class EnemyDropService(ISignalObservable signalObservable, IEnemyConfiguration enemyConfiguration) : IInitialize, IDisposable
{
    private const int MostParts = 10;
    private const int CashInPart = 100;

    public void Initialize() => signalObservable.Subscribe<SubtractUnitHealthSignal>(DropCash);

    public void Dispose() => signalObservable.Unsubscribe<SubtractUnitHealthSignal>(DropCash);

    private void DropCash(SubtractUnitHealthSignal signal)
    {
        if (signal.Unit is not { Team: UnitTeam.Enemy } enemy || enemy.State.Health.CurrentValue > 0)
            return;
        if (enemyConfiguration.GetEnemyDrop(enemy.Stats.Preset.Id) is not ResourceContent { Resource: Cash cash })
            return;
        // Rounds up to whole parts and caps them: 250 cash gives (250 + 99) / 100 = 3 parts, and
        // 1500 gives 10 instead of 15.
        SpawnLootManager.SpawnCollectableCash(cash, enemy.Body.Position, Math.Min(MostParts, (cash.Amount + CashInPart - 1) / CashInPart));
    }
}
