namespace Korrin.Units.CoreUnit;

/// What holds for every unit, then what its preset says, then what its level says: the last one counts.
public sealed class UnitStatsStorage : UnitSceneComponent, IUnitStats
{
    private const int HealthWithoutStat = 100;

    private ChangeableStats _dynamicStats = new(new([]));
    private StatsCollection _staticStats = new([]);
    private Stat[] _cachedStaticStats = [];
    private IUnit? _inflictor;

    public event Action<string[]>? StatsChanged;

    public UnitPreset Preset { get; private set; } = new();
    public IStats DynamicStats => _dynamicStats.Collection;
    public IStats StaticStats => _staticStats;

    /// How it was stays known, also when whoever struck is long gone.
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

        _dynamicStats = new(StatsUtility.GetUnitStats());
        foreach (var stat in preset.Stats.DynamicStats.Concat(ofLevel))
            _dynamicStats.Collection.AddStat(stat);
        _dynamicStats.Refresh();

        _staticStats = StaticStatsUtility.GetUnitStats();
        foreach (var stat in preset.Stats.StaticStats)
            _staticStats.AddStat(stat);
        _cachedStaticStats = [.. _staticStats.AllStats];
    }

    public float GetStat(string statName) => _dynamicStats.Get(statName);

    public float GetStaticStat(string statName) => ChangeableStats.Find(_cachedStaticStats, statName);

    public void AddFirstModificator(UpdateStatsDecorator decorator)
    {
        _dynamicStats.AddFirst(decorator);
        StatsChanged?.Invoke(decorator.StatNames);
    }

    public void AddLastModificator(UpdateStatsDecorator decorator)
    {
        _dynamicStats.AddLast(decorator);
        StatsChanged?.Invoke(decorator.StatNames);
    }

    public void RemoveModificator(UpdateStatsDecorator decorator)
    {
        _dynamicStats.Remove(decorator);
        StatsChanged?.Invoke(decorator.StatNames);
    }

    private void ForgetInflictor(IUnit _) => LastHit = LastHit with { Damage = null };

    /// Whoever still remembers this unit does not remember all those it has met.
    protected override void OnGone()
    {
        LastHit = default;
        LastAttack = default;
    }
}
