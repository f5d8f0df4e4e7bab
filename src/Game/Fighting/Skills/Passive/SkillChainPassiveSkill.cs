/*
 * Interrupts whatever the unit is doing and then works through a list of skill models, one step
 * per tick at most. OnTick waits while _activeSkill is running, resets it when it is done, and
 * starts the next entry. An attribute is held on the unit from enabling to disabling, and after
 * the last entry the skill removes itself.
 */
namespace Korrin.Units.CoreUnit.Skills;

public sealed class SkillChainPassiveSkillModel : PassiveSkillModel
{
    public IReadOnlyList<SkillModel> SkillModels { get; init; } = [];

    public override IPassiveSkill CreateSkill(IUnit unit, Container container) => new SkillChainPassiveSkill(this, unit);
}

/// Interrupts the unit's skills and uses these skills one after the other.
public sealed class SkillChainPassiveSkill(SkillChainPassiveSkillModel model, IUnit unit)
    : AbstractPassiveSkill<SkillChainPassiveSkillModel>(model, unit)
{
    private int _skillIndex;
    private IActiveSkill? _activeSkill;

    protected override void EnableOnUnit()
    {
        _skillIndex = 0;
        // Taken before InterruptAll, so that OnTick can wait until the interrupted skill has
        // really stopped running before it starts the chain.
        _activeSkill = Unit.CombatManager.ActiveSkills?.RunningSkill;
        Unit.CombatManager.ActiveSkills?.InterruptAll();
        Unit.State.Attributes.Hold(this, UnitAttributesUtility.SkillChainActivated);
    }

    protected override void DisableOnUnit() => Unit.State.Attributes.Release(this);

    protected override void OnTick(float step)
    {
        if (!IsActive || _activeSkill is { Status: SkillStatus.Running })
            return;
        _activeSkill?.Reset();
        _activeSkill = null;
        if (_skillIndex >= Model.SkillModels.Count)
        {
            Unit.CombatManager.PassiveSkills?.Remove(Model);
            return;
        }
        // The index moves on before the entry is handled, so an entry that fits no case, such as
        // an active skill on a unit without ActiveSkills, is passed over instead of blocking the
        // chain.
        switch (Model.SkillModels[_skillIndex++])
        {
            case ActiveSkillModel active when Unit.CombatManager.ActiveSkills is { } skills:
                _activeSkill = skills.Add(active);
                _activeSkill.Use(ButtonState.None, []);
                break;
            // Leaves _activeSkill null, so the chain doesn't wait for a passive skill and goes on
            // at the next tick.
            case PassiveSkillModel passive:
                Unit.CombatManager.PassiveSkills?.Add(passive);
                break;
        }
    }
}
