/*
 * Keeps the configured helpers beside the player while their conditions hold. Every spawned player
 * starts `Watch` anew, and its loop drops helpers that no longer exist, sends home those not
 * needed and creates those that are due. `_present` links each unit to its settings, while the two
 * dictionaries of clock times decide when a helper may return and when it leaves. Death or an
 * ended lifetime leads through `LeaveForAWhile`, which sets a delay; the other departures go
 * straight to `Remove`.
 */
using Korrin.Common.Metagame.Configuration.LogicOperations;
using Korrin.Missions;

namespace Korrin.Units;

/// Creates and removes temporary helpers. Once a second it checks which ones are needed.
public sealed class TemporaryCompanionsManager(
    IPlayerProvider playerProvider,
    ITemporaryCompanionsConfiguration configuration,
    IGameFeaturesConfiguration features,
    ICompanionsManager companions,
    IConditionService conditions,
    IHeroesSquadService squad,
    SpawnVariantsConfig spawnVariants,
    ISignalObservable signalObservable
) : INeedInitialize, INeedCleanup, IDisposable
{
    private const float CheckSeconds = 1;

    /// Seconds that helpers without a time limit stay when they are no longer needed.
    private const float Farewell = 10;

    private readonly Dictionary<IUnit, TemporaryCompanionConfig> _present = [];
    private readonly Dictionary<TemporaryCompanionConfig, double> _respawnTimes = [];
    /// <summary>
    /// The last time at which a check found the helper needed. Helpers with a time limit get no
    /// entry.
    /// </summary>
    private readonly Dictionary<TemporaryCompanionConfig, double> _wantedUntil = [];
    private CancellationTokenSource _watch = new();

    public IReadOnlyCollection<IUnit> ActiveHeroesUnits => _present.Keys;

    public void Initialize()
    {
        // Without the feature no event is subscribed, so `Watch` does not start.
        if (!features.IsTemporaryCompanionEnabled)
            return;
        signalObservable.Subscribe<LeaveSceneSignal>(DestroyAll);
        playerProvider.OnSpawnPlayer += StartWatch;
    }

    public void Dispose()
    {
        signalObservable.Unsubscribe<LeaveSceneSignal>(DestroyAll);
        playerProvider.OnSpawnPlayer -= StartWatch;
        _watch.Cancel();
    }

    private void StartWatch(IUnit _)
    {
        // Without this, a player who spawns again would leave two loops running side by side.
        _watch.Cancel();
        _watch = new();
        Watch(_watch.Token).Forget();
    }

    private async Task Watch(CancellationToken cancellation)
    {
        await Wait.Until(() => playerProvider is { IsUnitExist: true, Unit.Body.IsGrounded: true }).With(cancellation);
        while (playerProvider is { IsUnitExist: true, Unit: { } player })
        {
            // Helpers whose lifetime has ended were removed without an event.
            foreach (var gone in _present.Keys.Where(unit => !unit.IsExist).ToList())
                LeaveForAWhile(gone);
            SendHome(player);
            // A beaten helper is missing for the rest of the fight, but may return for the conversation after it.
            if (!player.State.InBattle.CurrentValue)
                _respawnTimes.Clear();
            // Outside a battle the delays have just been cleared, so a helper whose lifetime has
            // ended can come back in the same check if it is still wanted.
            if (player.Body.IsGrounded || IsOverLand(player))
                TryCreateTeam(player.Body.Transform);
            await Wait.Seconds(CheckSeconds).With(cancellation);
        }
    }

    /// <summary>
    /// Finding no ground counts like sea: while the player is in the air there, no helper is
    /// created.
    /// </summary>
    private static bool IsOverLand(IUnit player) =>
        Ground.TryFind(player.Body.ColliderCenter, 0, Ground.AnyDepth, out var ground) && !Ground.IsSea(ground);

    private void TryCreateTeam(Transform player)
    {
        // Collected before the first `Add`, because the formation needs the full count and `IsDue`
        // reads `_present`, which `Add` changes.
        var coming = configuration.Companions.Where(IsDue).ToList();
        var scheme = spawnVariants.GetSpawnScheme(configuration.SpawnVariantType);
        for (var i = 0; i < coming.Count; i++)
            Add(
                coming[i],
                scheme.GetSpawnPosition(player.Position, player.Rotation, i, coming.Count, addRandomOffset: true).Position,
                player.Rotation
            );
    }

    /// Removes helpers that are no longer needed. They return with full health.
    private void SendHome(IUnit player)
    {
        // Helpers with a time limit are skipped, as their lifetime ends their stay. For the others
        // a battle counts as need, whatever their condition says. One last needed at 100 is
        // removed by the first check after 110. The copy is looped over because `Remove` changes
        // the dictionary.
        foreach (var (unit, companion) in _present.ToList())
            if (companion.CompanionModel.Lifetime > 0)
                continue;
            else if (player.State.InBattle.CurrentValue || IsWanted(companion))
                _wantedUntil[companion] = Clock.Now;
            else if (Clock.Now > _wantedUntil.GetValueOrDefault(companion) + Farewell)
                Remove(unit);
    }

    /// <summary>
    /// A helper whose hero belongs to the squad does not come, so the same hero is not there twice.
    /// A missing respawn time counts as 0 and causes no delay.
    /// </summary>
    private bool IsDue(TemporaryCompanionConfig companion) =>
        !_present.ContainsValue(companion)
        && squad.Members.All(member => member.CharacterId != companion.CharacterId)
        && Clock.Now >= _respawnTimes.GetValueOrDefault(companion)
        && IsWanted(companion);

    /// <summary>
    /// Settings without a condition are never wanted, so such a helper does not come.
    /// </summary>
    private bool IsWanted(TemporaryCompanionConfig companion) =>
        companion.ActivationCondition is { } condition && conditions.Check(condition);

    private void Add(TemporaryCompanionConfig companion, Vector3 position, Quaternion rotation)
    {
        var unit = companions.Spawn(companion.CompanionModel with { SpawnPosition = position, SpawnRotation = rotation });
        _present.Add(unit, companion);
        unit.Health.Normalize = 1;
        unit.DeathHandler.OnDeathFinished += LeaveForAWhile;
    }

    private void LeaveForAWhile(IUnit unit)
    {
        if (!_present.TryGetValue(unit, out var companion))
            return;
        // With a delay of 30, a helper that falls at 50 can return from 80 on, or sooner if the
        // battle ends, because the times are cleared then.
        _respawnTimes[companion] = Clock.Now + configuration.RespawnDelay;
        Remove(unit);
    }

    private void Remove(IUnit unit)
    {
        // Unsubscribed before the unit is destroyed, so that its removal cannot lead back into
        // `LeaveForAWhile` and set a delay.
        unit.DeathHandler.OnDeathFinished -= LeaveForAWhile;
        _present.Remove(unit);
        companions.Destroy(unit);
    }

    public void Cleanup() => DestroyAll();

    private void DestroyAll()
    {
        // The loop ends here too, so no helper comes until the next player spawns.
        _watch.Cancel();
        foreach (var unit in _present.Keys.ToList())
            Remove(unit);
        _respawnTimes.Clear();
    }
}
