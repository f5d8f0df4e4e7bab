/*
 * Chooses one skill from an ordered list and runs it in place of the group. The choice is held in
 * _availableSkill: InitializeParameters may set it, OnBeforeUse fills it if it is still empty,
 * OnUse starts it and SkillSequence waits for its end.
 */
namespace Korrin.Units.CoreUnit.Skills;

/// Several skills on one button, of which the first available one runs.
public sealed class OrderedSkillGroupModel : ActiveSkillModel
{
    public IReadOnlyList<ActiveSkillModel> OrderedSkillModels { get; init; } = [];

    public override IActiveSkill CreateSkill(IUnit unit, Container container) =>
        new OrderedSkillGroupSkill(unit, this, container.Get<IConfigProviderService>());
}

/// Ends together with the skill that it started.
public sealed class OrderedSkillGroupSkill(IUnit unit, OrderedSkillGroupModel model, IConfigProviderService configs)
    : AbstractActiveSkill<OrderedSkillGroupModel>(unit, model, configs)
{
    private IActiveSkill? _availableSkill;

    public override bool IsAvailable(string family, ButtonState buttonState) =>
        base.IsAvailable(family, buttonState) && FindAvailable(family, buttonState) is not null;

    protected override void InitializeParameters(object[] args)
    {
        // Without arguments or members nothing is chosen here, and the choice is left to
        // OnBeforeUse.
        if (args is not { Length: > 0 } || Data.OrderedSkillModels.Count == 0)
            return;
        // If no member is available, the last one is taken: with A, B and C all unavailable, C
        // gets the arguments. OnBeforeUse then keeps C, because it only fills an empty choice.
        _availableSkill = FindAvailable(Family, ButtonState.Release) ?? Unit.CombatManager.ActiveSkills!.Get(Data.OrderedSkillModels[^1]);
        _availableSkill.SetParameters(args);
    }

    protected override void OnBeforeUse(ButtonState buttonState) => _availableSkill ??= FindAvailable(Family, buttonState);

    protected override void OnUse(ButtonState buttonState)
    {
        // The chosen skill has to start first, because the group's own sequence does nothing but
        // wait for it.
        _availableSkill?.Use(buttonState, []);
        StartSkillSequence();
    }

    protected override Routine SkillSequence()
    {
        if (_availableSkill is not { } skill)
        {
            Interrupt();
            yield break;
        }
        yield return Wait.For(skill.WaitUntilCompleteSkill());
        // Any end other than success is passed on, so the group does not count as completed when
        // its skill was not.
        if (skill.Status != SkillStatus.Success)
            Interrupt();
    }

    protected override void FinalizeSkill()
    {
        base.FinalizeSkill();
        // Without this, the next use would keep the old choice instead of looking for the first
        // available skill again.
        _availableSkill = null;
    }

    private IActiveSkill? FindAvailable(string family, ButtonState buttonState)
    {
        foreach (var member in Data.OrderedSkillModels)
            if (Unit.CombatManager.ActiveSkills!.Get(member) is var skill && skill.IsAvailable(family, buttonState))
                return skill;
        return null;
    }
}
