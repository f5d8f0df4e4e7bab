using Korrin.Units.CoreUnit.Skills;

namespace Korrin.Units.AreaDetection;

/// Makes its parent unit use the same skills again and again, independent of the unit's own behaviour.
public sealed class SkillSpammer : SceneComponent
{
    private readonly List<IActiveSkill> _skills = [];
    private readonly CoroutineContainer _volleys = new();
    private Container _container = null!;

    public IReadOnlyList<ActiveSkillModel> ActiveSkillModels { get; init; } = [];

    /// Seconds between uses, and before the first one.
    public float Cooldown { get; init; }

    public void Construct(Container container) => _container = container;

    protected override void OnCreated()
    {
        // A figure that is only displayed has no unit among its parents, and uses no skills.
        if (Find<IUnit>(In.Parents) is { } unit)
            _skills.AddRange(ActiveSkillModels.Select(model => model.CreateSkill(unit, _container)));
    }

    protected override void OnEnabled() => _volleys.Start(Routine());

    protected override void OnDisabled()
    {
        _volleys.Stop();
        foreach (var skill in _skills)
            skill.Interrupt();
    }

    private Routine Routine()
    {
        while (true)
        {
            yield return Wait.Seconds(Cooldown);
            foreach (var skill in _skills)
                if (skill.Status != SkillStatus.Running)
                    skill.Use(ButtonState.None, []);
        }
    }
}
