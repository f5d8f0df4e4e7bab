namespace Korrin.Units.CoreUnit;

/// Stands a lot and hurts nobody.
public sealed class NeutralUnitLevelStatsProvider : IUnitLevelStatsProvider
{
    public int Level => 1;

    public IReadOnlyList<Stat> GetStats() => [new(StatsUtility.BASE_HEALTH, 1000), new(StatsUtility.BASE_DAMAGE_MULTIPLIER, 0)];
}
