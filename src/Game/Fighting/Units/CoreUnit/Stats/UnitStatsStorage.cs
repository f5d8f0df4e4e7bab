namespace Korrin.Units.CoreUnit;

/// Stores the stats of a unit: the defaults, then those of its preset, then those of its level. Later values replace earlier ones.
public sealed class UnitStatsStorage : UnitSceneComponent, IUnitStats
{
    private const int HealthWithoutStat = 100;

    private readonly DecoratedStatsCollection _stats = new(StatsUtility.GetUnitStats());
    private readonly StatsCollection _staticStats = StaticStatsUtility.GetUnitStats();
    private IUnit? _inflictor;

    public event Action<string[]>? StatsChanged
    {
        add => _stats.StatsChanged += value;
        remove => _stats.StatsChanged -= value;
    }

    public UnitPreset Preset { get; private set; } = new();
    public IStats DynamicStats => _stats;
    public IStats StaticStats => _staticStats;

    /// The last hit on the unit. It is kept even after the attacker is gone.
    public LastHitData LastHit
    {
        get;
        set
        {
            field = value;
            if (_inflictor == value.Inflictor)
                return;
            _inflictor?.Body.OnUnitDestroyed -= ForgetInflictor;
            _inflictor = value.Inflictor;
            _inflictor?.Body.OnUnitDestroyed += ForgetInflictor;
        }
    }

    public LastAttack LastAttack { get; set; }

    public void InitStats(UnitPreset preset, IUnitLevelStatsProvider levelStats, int skillEnergy)
    {
        Preset = preset;
        var ofLevel = levelStats.GetStats();
        var health = ofLevel.FirstOrDefault(stat => stat.Name.Equals(StatsUtility.BASE_HEALTH, StringComparison.OrdinalIgnoreCase));
        Unit.Health.Init((int)(health?.Value ?? HealthWithoutStat));
        Unit.State.SetSkillEnergy(skillEnergy);

        foreach (var stat in preset.Stats.DynamicStats.Concat(ofLevel))
            _stats.AddStat(stat);
        foreach (var stat in preset.Stats.StaticStats)
            _staticStats.AddStat(stat);
    }

    public float GetStat(string statName) => _stats.Find(statName)?.Value ?? 0;

    public float GetStaticStat(string statName) => _staticStats.Find(statName)?.Value ?? 0;

    public void AddFirstModificator(UpdateStatsDecorator decorator) => _stats.AddFirstModificator(decorator);

    public void AddLastModificator(UpdateStatsDecorator decorator) => _stats.AddLastModificator(decorator);

    public void RemoveModificator(UpdateStatsDecorator decorator) => _stats.RemoveModificator(decorator);

    private void ForgetInflictor(IUnit _) => LastHit = LastHit with { Damage = null };

    /// Clears the references to other units. Objects that still refer to this unit then do not keep the others in memory.
    protected override void OnGone()
    {
        LastHit = default;
        LastAttack = default;
    }
}

/// The stats of one unit.
public interface IUnitStats : IStatsStorage, IStatsStorageOperations
{
    /// The preset of the unit.
    UnitPreset Preset { get; }
    IStats DynamicStats { get; }
    IStats StaticStats { get; }
    LastHitData LastHit { get; set; }
    LastAttack LastAttack { get; set; }

    /// Raised with the names of the stats that may have changed.
    event Action<string[]>? StatsChanged;

    /// Sets the stats, and the first health and energy. Call it once, before the unit gets its skills.
    void InitStats(UnitPreset preset, IUnitLevelStatsProvider levelStats, int skillEnergy);
}
