namespace Korrin.Units;

/// Checks several times a second whether enemies fight the player.
public sealed class PlayerBattleStateObserver : UnitComponent
{
    /// Metres beyond which a fight no longer counts as the player's. Enemies may go on fighting companions that the player has left there.
    private const float Reach = 60;

    /// Replaces Reach while the player is in battle. It is larger, because the battle would otherwise end and start again whenever a
    /// pursuer comes closer.
    private const float Leaving = 90;

    /// Replaces Reach for enemies that fight others, or have lost the player and are only searching.
    private const float Apart = 25;

    /// Replaces Apart while the player is in battle.
    private const float LeavingApart = 35;

    private IActiveEnemyProvider _enemyProvider = null!;
    private IAdditionalUnitInSpawnStateProvider _additionalUnitInSpawnStateProvider = null!;
    private float _wait;

    /// Seconds between two checks.
    public float UpdateTickRate { get; init; } = 0.2f;

    public void Construct(IActiveEnemyProvider enemyProvider, IAdditionalUnitInSpawnStateProvider additionalUnitInSpawnStateProvider)
    {
        _enemyProvider = enemyProvider;
        _additionalUnitInSpawnStateProvider = additionalUnitInSpawnStateProvider;
    }

    protected override void OnFrame()
    {
        _wait -= Clock.Delta;
        if (_wait > 0)
            return;
        _wait = UpdateTickRate;
        TryUpdateBattleState();
    }

    private void TryUpdateBattleState()
    {
        var isFighting = IsFighting();
        if (isFighting == Unit.HasAttribute(UnitAttributesUtility.InBattle))
            return;
        if (isFighting)
            Unit.State.Attributes.TryApply(UnitAttributesUtility.InBattle);
        else
            Unit.State.Attributes.TryRemove(UnitAttributesUtility.InBattle);
    }

    /// Whether enemies fight the player, including units that were called but have not appeared yet.
    private bool IsFighting()
    {
        var enemies = _enemyProvider.ActiveEnemy;
        var (after, apart) = Unit.HasAttribute(UnitAttributesUtility.InBattle) ? (Leaving, LeavingApart) : (Reach, Apart);
        for (var i = 0; i < enemies.Count; i++)
        {
            if (enemies[i] is not { Unit: { State.HasAgro: true } enemy, Data: var mind })
                continue;
            var reach = mind is null || mind.Target == Unit ? after : apart;
            if (Vector3.Distance(enemy.Body.Position, Unit.Body.Position) < reach)
                return true;
        }
        return enemies.Count > 0 && _additionalUnitInSpawnStateProvider.HasAdditionalUnitsInSpawnState();
    }
}
