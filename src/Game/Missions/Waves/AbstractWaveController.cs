using R3;

namespace Korrin.Missions;

/// The enemies of one wave, with their total health.
public abstract class AbstractWaveController(ISignalBus signalBus, EnemyGroupId enemyGroupId) : IAdditionalUnitSpawner
{
    /// The most seconds until the body of a defeated enemy is removed.
    private const float LongestFall = 5;

    private readonly ReactiveProperty<int> _currentHealth = new();
    private readonly List<IDisposable> _disposables = [];

    public event Action<IUnit>? OnEnemyDead;

    public bool IsPrepared { get; private set; }

    /// The health of the whole wave, including enemies who come later.
    public int MaxHealth => Enemies.Sum(enemy => enemy.State.HealthLimit.CurrentValue);
    public ReadOnlyReactiveProperty<int> CurrentHealth => _currentHealth;

    /// The progress against the wave, from 0 to 1.
    public float Progress => MaxHealth is var max && max == 0 ? 0 : 1 - (float)_currentHealth.Value / max;
    public List<IUnit> AliveEnemies =>
        Enemies.FindAll(enemy =>
            enemy is { IsExist: true, State.Health.CurrentValue: > 0 } && enemy.Body.Transform.SceneObject.IsActiveInScene
        );

    /// All enemies of the wave, including dead ones.
    protected List<IUnit> Enemies { get; } = [];

    /// Enemies who were called, but have not appeared yet.
    protected Dictionary<IUnit, CoroutineContainer> EnemiesSpawnRoutines { get; } = [];
    protected EnemyGroupId EnemyGroupId => enemyGroupId;
    protected bool IsAdditionalUnitSpawnAllowed { get; private set; }

    /// Creates all units of the wave; they are hidden until it begins.
    public Routine Prepare()
    {
        if (IsPrepared)
            yield break;
        SpawnUnits();
        DevLogs.Log("Spawned units: " + string.Join(", ", Enemies.Select(enemy => enemy.Body.Transform.SceneObject.Name)));
        SumHealth();
        foreach (var enemy in Enemies)
            SubscribeHealthUpdate(enemy);
        signalBus.Subscribe<PlayedCustomDeathEffectSignal>(TryActiveNewEnemies);
        signalBus.Subscribe<CompleteWaveSignal>(TryCompleteWave);
        IsAdditionalUnitSpawnAllowed = IsPrepared = true;
    }

    /// Removes all units. Defeated ones finish falling and crumbling first, unless `withBodies` is true.
    public void Clear(bool withBodies = false)
    {
        if (!IsPrepared)
            return;
        RefuseMoreUnits();
        for (var i = Enemies.Count - 1; i >= 0; i--)
            if (!withBodies && IsFalling(Enemies[i]))
            {
                Enemies[i].EnemyController?.Outlive();
                Routines.Start(DestroyOnceGone(Enemies[i]));
            }
            else if (Enemies[i].IsExist)
                Enemies[i].DestroyUnit();
        Enemies.Clear();
        EnemiesSpawnRoutines.Clear();
        ClearLists();
        _disposables.ForEach(listener => listener.Dispose());
        _disposables.Clear();
        IsPrepared = false;
    }

    /// Removes all living enemies with a puff of smoke. No further ones appear.
    public void SendHome()
    {
        if (!IsPrepared)
            return;
        RefuseMoreUnits();
        foreach (var enemy in AliveEnemies)
            End(enemy);
    }

    public void TrySpawnAdditionalUnits(SpawnAdditionalUnitsConfig config)
    {
        if (IsAdditionalUnitSpawnAllowed)
            SpawnAdditionalUnits(config);
    }

    protected abstract void SpawnUnits();
    protected abstract void SpawnAdditionalUnits(SpawnAdditionalUnitsConfig config);

    protected virtual void ClearLists() { }

    protected virtual void EnemyDead(IUnit enemy) => OnEnemyDead?.Invoke(enemy);

    protected virtual void TryActiveNewEnemies(PlayedCustomDeathEffectSignal signal) { }

    protected void SubscribeHealthUpdate(IUnit enemy) =>
        _disposables.Add(
            enemy.State.Health.Subscribe(health =>
            {
                SumHealth();
                if (health == 0)
                    EnemyDead(enemy);
            })
        );

    private void SumHealth() => _currentHealth.Value = Enemies.Sum(enemy => enemy.State.Health.CurrentValue);

    private void TryCompleteWave(CompleteWaveSignal signal)
    {
        if (signal.EnemyGroupId != enemyGroupId)
            return;
        RefuseMoreUnits();
        _currentHealth.Value = 0;
        foreach (var enemy in Enemies.ToArray())
            if (!enemy.HasAnyAttribute(UnitAttributesUtility.DeadAttributes))
                End(enemy);
    }

    private static void End(IUnit enemy)
    {
        enemy.CombatManager.PassiveSkills?.Clear(); // now no enemy revives, calls others or explodes
        enemy.State.Attributes.TryApply(UnitAttributesUtility.Dying);
        enemy.DeathHandler.Death();
    }

    private static bool IsFalling(IUnit enemy) =>
        enemy is { IsExist: true, State.Health.CurrentValue: <= 0 } && enemy.Body.Transform.SceneObject.IsActiveInScene;

    private static Routine DestroyOnceGone(IUnit enemy)
    {
        for (var end = Clock.Now + LongestFall; IsFalling(enemy) && Clock.Now < end; )
            yield return Wait.Frame;
        if (enemy.IsExist)
            enemy.DestroyUnit();
    }

    private void RefuseMoreUnits()
    {
        IsAdditionalUnitSpawnAllowed = false;
        foreach (var spawning in EnemiesSpawnRoutines.Values)
            spawning.Stop();
        signalBus.Unsubscribe<PlayedCustomDeathEffectSignal>(TryActiveNewEnemies);
        signalBus.Unsubscribe<CompleteWaveSignal>(TryCompleteWave);
    }
}
