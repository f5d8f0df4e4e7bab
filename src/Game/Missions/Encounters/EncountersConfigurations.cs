/*
 * Holds the possible encounters and picks the nearest one that may start.
 * ClosestEncounterConfigProvider looks up the centres at the first search, then compares squared
 * distances and passes over entries that are too near, too far or banned. The service that runs
 * encounters sets the bans after a win or a skip.
 */
using System.Diagnostics.CodeAnalysis;

namespace Korrin.Missions;

public interface IEncountersConfigurationSet : IPositionSetProvider
{
    IReadOnlyList<EncounterDatabaseEntry> GetAllEncounters();
}

/// Encounters that may start in the streets.
public sealed class EncountersConfigurations : PositionsConfigAsset, IEncountersConfigurationSet
{
    public IReadOnlyList<EncounterDatabaseEntry> Encounters { get; init; } = [];

    public IReadOnlyList<EncounterDatabaseEntry> GetAllEncounters() => Encounters;
}

public sealed record EncounterDatabaseEntry
{
    public required MissionConfig MissionConfig { get; init; }
    public required PositionId MissionCenterPointId { get; init; }
    public MissionRewardConfig Reward { get; init; } = new();

    /// The distance in metres from its place at which a player who takes part fails; null takes the general setting. A chase needs a larger
    /// one.
    public float? FailDistance { get; init; }
}

/// Finds the nearest encounter that is neither in sight nor too far away. Recent ones are skipped.
public interface IClosestEncounterConfigProvider
{
    bool TryFindClosestEncounterConfig(Vector3 position, [NotNullWhen(true)] out EncounterDatabaseEntry? entry);
    void BanAfterComplete(MissionId id);
    void BanAfterSkip(MissionId id);
}

public sealed class ClosestEncounterConfigProvider(IEncountersConfigurationSet configurations, IEncounterMissionConfiguration settings)
    : IClosestEncounterConfigProvider
{
    /// <summary>
    /// Mission id to the time on Clock.Now when its ban ends. Expired entries stay but no longer
    /// hold anything back.
    /// </summary>
    private readonly Dictionary<string, float> _bannedEncounters = [];
    private (EncounterDatabaseEntry Entry, Vector3 Center)[]? _encounters;

    public bool TryFindClosestEncounterConfig(Vector3 position, [NotNullWhen(true)] out EncounterDatabaseEntry? entry)
    {
        _encounters ??=
        [
            .. configurations
                .GetAllEncounters()
                .Select(encounter => (encounter, configurations.Get(encounter.MissionCenterPointId).Position)),
        ];
        entry = null;
        // One float step above the squared maximum, so that the strict comparison below still
        // admits an encounter exactly at the limit: for 100 metres, 10000 passes.
        var best = MathF.BitIncrement(settings.MaxEncounterAppearanceDistance.Sqr());
        foreach (var (candidate, center) in _encounters)
        {
            var distance = Vector3.DistanceSquared(center, position);
            // An id that was never banned gives 0, which is not later than the clock. Of two
            // equally distant encounters the first in the list stays.
            if (
                distance < settings.MinEncounterAppearanceDistance.Sqr()
                || distance >= best
                || _bannedEncounters.GetValueOrDefault(candidate.MissionConfig.MissionId!) > Clock.Now
            )
                continue;
            entry = candidate;
            best = distance;
        }
        return entry is not null;
    }

    /// <summary>
    /// Replaces an earlier ban of the same id. At time 200 with a duration of 300, the encounter is
    /// barred until 500.
    /// </summary>
    public void BanAfterComplete(MissionId id) => _bannedEncounters[id!] = (float)Clock.Now + settings.BanAfterCompleteDuration;

    public void BanAfterSkip(MissionId id) => _bannedEncounters[id!] = (float)Clock.Now + settings.BanAfterSkipDuration;
}
