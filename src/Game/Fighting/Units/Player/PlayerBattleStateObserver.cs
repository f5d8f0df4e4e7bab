namespace Korrin.Units;

/// Finds out some times a second whether somebody is after the player.
public sealed class PlayerBattleStateObserver : UnitComponent
{
    /// Metres beyond which a fight is somebody else's: enemies go on with the friends whom the player has left there.
    private const float Reach = 60;

    /// The same for a fight that the player is in: else it would end, and begin again with the next step of whoever follows him.
    private const float Leaving = 90;

    /// The same for somebody who fights others, or has lost the player and only looks around for him.
    private const float Apart = 25;
    private const float LeavingApart = 35;

    private IActiveEnemyProvider _enemyProvider = null!;
    private IAdditionalUnitInSpawnStateProvider _additionalUnitInSpawnStateProvider = null!;
    private float _wait;

    /// Seconds.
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

    /// Whether somebody is after the player, also while those who were called are still on their way.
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
