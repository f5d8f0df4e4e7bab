using System.Collections;

namespace Korrin.Units;

/// The steps of a series, in order.
public interface ISkillsSeries : IReadOnlyList<ISkillsSeriesStep>
{
    bool IsAvailable { get; }

    /// The damage of the series, for comparing targets.
    float AttackImpact { get; }

    /// The expected duration of the attack in seconds.
    float AttackTime { get; }
    float SeriesCooldown { get; }
}

public sealed class SkillsSeries : ISkillsSeries
{
    private readonly IUnit _unit;
    private readonly SkillsSeriesConfig _configuration;
    private readonly List<SkillsSeriesStep> _steps = [];

    public SkillsSeries(IUnit unit, SkillsSeriesConfig configuration)
    {
        _unit = unit;
        _configuration = configuration;
        foreach (var step in configuration.Skills)
            _steps.Add(new(unit, step));
        var scale = unit.Stats.GetStat(StatsUtility.BASE_DAMAGE_MULTIPLIER);
        AttackImpact = (scale == 0 ? 1 : scale) * _steps.Sum(step => step.AttackImpact);
    }

    public bool IsAvailable => _configuration.IsAvailable?.IsPassed(_unit) ?? true;
    public float AttackImpact { get; }
    public float AttackTime => 1;
    public float SeriesCooldown => _configuration.SeriesCooldown;

    public int Count => _steps.Count;
    public ISkillsSeriesStep this[int index] => _steps[index];

    public IEnumerator<ISkillsSeriesStep> GetEnumerator() => _steps.GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();

    /// Adds the skills of the series to the unit. Existing skills stay as they are.
    public void GiveSkills()
    {
        foreach (var step in _configuration.Skills)
            _unit.CombatManager.ActiveSkills!.Add(step.Skill);
    }
}
