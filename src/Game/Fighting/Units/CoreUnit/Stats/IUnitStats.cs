namespace Korrin.Units.CoreUnit;

/// The numbers of one unit.
public interface IUnitStats : IStatsStorage, IStatsStorageOperations
{
    /// What kind of unit it is.
    UnitPreset Preset { get; }
    IStats DynamicStats { get; }
    IStats StaticStats { get; }
    LastHitData LastHit { get; set; }
    LastAttack LastAttack { get; set; }

    /// With the names that may have changed.
    event Action<string[]>? StatsChanged;

    /// Once, before the unit gets its skills. Also gives it its first health and energy.
    void InitStats(UnitPreset preset, IUnitLevelStatsProvider levelStats, int skillEnergy);
}
