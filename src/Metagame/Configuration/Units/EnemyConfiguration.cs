/*
 * Serves enemy stats by campaign level, the list of enemy units and their drops, all from the
 * enemy set of the game config.
 */
namespace Korrin.Common.Metagame.Configuration;

public interface IEnemyConfiguration
{
    IReadOnlyList<Stat> GetStats(UnitId enemyId, int campaignLevel);
    IReadOnlyList<UnitId> GetAllEnemies();

    /// The reward that an enemy drops; 0 cash for an enemy who drops nothing.
    IContent GetEnemyDrop(UnitId enemyId);
}

public sealed class EnemyConfiguration(IGameConfigProvider gameConfigProvider)
    : ConfigurationFacade(gameConfigProvider),
        IEnemyConfiguration
{
    public IReadOnlyList<Stat> GetStats(UnitId enemyId, int campaignLevel)
    {
        var kind = Config.EnemySet.GetEnemyStatsConfig(enemyId.NotEmpty());
        var numbers = kind.GetEnemyLevelStatsConfig(campaignLevel);
        // Growth is applied only when the set defines it and this kind does not keep its strength;
        // otherwise the level's configured stats are returned unchanged.
        return kind.KeepsStrength || Config.EnemySet.Growth is not { } growth ? numbers.Stats : growth.Grown(numbers, campaignLevel);
    }

    /// <summary>
    /// Flattens the units of all entries without removing duplicates, so a unit listed in two
    /// entries appears twice.
    /// </summary>
    public IReadOnlyList<UnitId> GetAllEnemies() => Config.EnemySet.EnemyStatsSet.SelectMany(entry => entry.Units).ToList();

    /// <summary>
    /// A missing drop entry and an entry without a reward both end in the same fallback.
    /// </summary>
    public IContent GetEnemyDrop(UnitId enemyId) =>
        Config.EnemySet.GetEnemyDropConfig(enemyId.NotEmpty())?.Reward ?? new ResourceContent(new Cash());
}
