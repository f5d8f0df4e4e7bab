namespace Korrin.Units.CoreUnit;

/// Keeps the numbers of a unit: what holds for everybody, then what its preset says, then what its level says. The last one counts.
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

    /// How it was hit last. That stays known, also when whoever struck is long gone.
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

    /// Forgets whom it has met: whoever still remembers this unit does not remember them too.
    protected override void OnGone()
    {
        LastHit = default;
        LastAttack = default;
    }
}

/// The numbers of one unit.
public interface IUnitStats : IStatsStorage, IStatsStorageOperations
{
    /// What kind of unit it is.
    UnitPreset Preset { get; }
    IStats DynamicStats { get; }
    IStats StaticStats { get; }
    LastHitData LastHit { get; set; }
    LastAttack LastAttack { get; set; }

    /// Numbers have changed, perhaps: these are their names.
    event Action<string[]>? StatsChanged;

    /// Sets the numbers, and the first health and energy: once, before the unit gets its skills.
    void InitStats(UnitPreset preset, IUnitLevelStatsProvider levelStats, int skillEnergy);
}
