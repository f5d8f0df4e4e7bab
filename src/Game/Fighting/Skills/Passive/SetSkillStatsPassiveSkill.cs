/*
 * Applies one set of stat operations to a unit's active skills while the passive skill is enabled.
 * Enabling subscribes Change and Restore to the skill list and then runs Change over the skills
 * already there. The list _changed records which skills carry the operations, so that Restore
 * takes them only from those.
 */
namespace Korrin.Units.CoreUnit.Skills;

public sealed class SetSkillStatsPassiveSkillModel : PassiveSkillModel
{
    public ActiveSkillModel? ModifiedSkill { get; init; }

    /// Whether all present and future skills of the unit are changed, instead of a single one.
    public bool ApplyToAllSkills { get; init; }
    public IReadOnlyList<StatOperationModel> Operations { get; init; } = [];

    public override IPassiveSkill CreateSkill(IUnit unit, Container container) => new SetSkillStatsPassiveSkill(this, unit);
}

/// Changes the stats of skills.
public sealed class SetSkillStatsPassiveSkill(SetSkillStatsPassiveSkillModel model, IUnit unit)
    : AbstractPassiveSkill<SetSkillStatsPassiveSkillModel>(model, unit)
{
    private readonly StatChanges _changes = new(model.Operations);
    private readonly List<IActiveSkill> _changed = [];

    protected override void EnableOnUnit()
    {
        if (Unit.CombatManager.ActiveSkills is not { } skills)
            return;
        skills.OnAddSkill += Change;
        skills.OnRemoveSkill += Restore;
        foreach (var skill in skills.AllSkills.ToArray())
            Change(skill);
    }

    protected override void DisableOnUnit()
    {
        if (Unit.CombatManager.ActiveSkills is { } skills)
        {
            skills.OnAddSkill -= Change;
            skills.OnRemoveSkill -= Restore;
        }
        // Restore removes entries from _changed, and a list must not change while it is
        // enumerated, hence the copy.
        foreach (var skill in _changed.ToArray())
            Restore(skill);
    }

    private void Change(IActiveSkill skill)
    {
        // Without ApplyToAllSkills only a skill with the key of ModifiedSkill gets past this. The
        // check of _changed keeps the operations from being applied twice to the same skill.
        if (skill is EmptySkill || !Model.ApplyToAllSkills && skill.Key != Model.ModifiedSkill?.Key || _changed.Contains(skill))
            return;
        _changed.Add(skill);
        _changes.ApplyTo(skill.StatsStorage);
    }

    private void Restore(IActiveSkill skill)
    {
        if (_changed.Remove(skill))
            _changes.TakeFrom(skill.StatsStorage);
    }
}
