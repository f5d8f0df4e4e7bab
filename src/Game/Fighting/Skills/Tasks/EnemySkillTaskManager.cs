namespace Korrin.Units.CoreUnit.Skills;

/// Enemy behaviour asks for a skill and starts it itself.
public sealed class EnemySkillTaskManager(IUnit unit, IActiveSkillsManager skillsManager, IReadOnlyList<ActiveSkillModel> baseSkills)
    : AbstractSkillTaskManager(unit, skillsManager, baseSkills)
{
    private static readonly EmptySkill EmptySkill = new();

    /// A skill of this family, or an EmptySkill when none is available. Null while another skill runs.
    public override IActiveSkill? GetPreparedSkill(string familyName)
    {
        if (SkillsManager.HasRunningSkill)
            return null;
        var skills = SkillsManager.AllSkills;
        for (var i = 0; i < skills.Count; i++)
            if (skills[i].IsAvailable(familyName, ButtonState.None))
                return skills[i];
        return EmptySkill;
    }

    public override SkillLaunchStatus StartSkill(IActiveSkill skill, ButtonState buttonState, object[] args) =>
        throw new NotImplementedException("Enemies use their skills themselves.");
}
