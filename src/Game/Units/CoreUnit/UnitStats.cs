/*
 * Holds a unit's static and dynamic stats, each listed with a starting value of 0. Setting either
 * list replaces it whole, so a stat left out does not fall back to the entry here.
 */
namespace Korrin.Units.CoreUnit;

/// The numbers that designers give a kind of unit.
public sealed record UnitStats
{
    public IReadOnlyList<Stat> StaticStats { get; init; } =
    [
        new(StaticStatsUtility.HIT_Z_RANGE, 0), new(StaticStatsUtility.ATTACK_Z_RANGE, 0),
        new(StaticStatsUtility.DEFENCE_DAMAGE_SCALE, 0), new(StaticStatsUtility.KNOCK_DOWN_FORWARD_FORCE, 0),
        new(StaticStatsUtility.KNOCK_DOWN_UP_FORCE, 0), new(StaticStatsUtility.DEFENCE_DURATION, 0),
        new(StaticStatsUtility.DEATH_DELAY, 0),
    ];
    public IReadOnlyList<Stat> DynamicStats { get; init; } = [new(StatsUtility.GROUND_HIT_DURATION, 0)];
}
