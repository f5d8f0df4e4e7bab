/*
 * Tracks the spawned enemies and keeps the highest threat among those that target the player. Each
 * spawn, destruction or threat change recalculates the value from the whole list and passes it to
 * the hero's visuals.
 */
namespace Korrin.Session;

public interface IDangerDetectorService
{
    /// The progress of the next attack, from 0 to 1 at the hit.
    float Threat { get; }
}

/// Shows the progress of the next attack on the hero.
public sealed class DangerDetectorService(IUnitFactory unitFactory, IPlayerProvider playerProvider)
    : IDangerDetectorService,
        INeedInitialize,
        IDisposable
{
    private readonly List<EnemyController> _enemies = [];

    public float Threat { get; private set; }

    public void Initialize()
    {
        unitFactory.OnSpawnUnit += OnUnitSpawn;
        // A new hero has fresh visuals, so the current value is passed on without waiting for an
        // enemy's next change.
        playerProvider.OnSpawnPlayer += ShowThreat;
    }

    public void Dispose()
    {
        unitFactory.OnSpawnUnit -= OnUnitSpawn;
        playerProvider.OnSpawnPlayer -= ShowThreat;
    }

    private void OnUnitSpawn(IUnit unit)
    {
        if (unit.Team != UnitTeam.Enemy || unit.Body.Transform.Find<EnemyController>() is not { } enemy)
            return;
        unit.Body.OnUnitDestroyed += UnitDestroyed;
        unit.State.OnThreatChanged += UpdateThreat;
        _enemies.Add(enemy);
        UpdateThreat();
    }

    private void UnitDestroyed(IUnit unit)
    {
        unit.Body.OnUnitDestroyed -= UnitDestroyed;
        unit.State.OnThreatChanged -= UpdateThreat;
        _enemies.RemoveAll(enemy => enemy.Unit == unit);
        UpdateThreat(); // the unit may have been about to strike
    }

    private void UpdateThreat()
    {
        // Reset before the early return, so that Threat is 0 while there is no player.
        Threat = 0;
        if (playerProvider is not { IsUnitExist: true, Unit: { } player })
            return;
        // With threats of 0.3 and 0.8 against the player and 0.9 against a companion, the result
        // is 0.8.
        foreach (var enemy in _enemies)
            if (enemy.Target == player)
                Threat = Math.Max(Threat, enemy.Unit.State.Threat);
        ShowThreat(player);
    }

    private void ShowThreat(IUnit player) => player.Animator.Visuals.SetThreat(Threat);
}
