namespace Korrin.Units.CoreUnit.Combat;

public sealed class ActiveSkillReactionData : UnitReactionData
{
    public required ActiveSkillModel Skill { get; init; }
}

/// Makes the unit use a skill, and ends together with it.
public sealed class ActiveSkillReaction(IUnit unit) : UnitReaction<ActiveSkillReactionData>(unit)
{
    protected override void Start()
    {
        if (Unit.CombatManager.ActiveSkills is not { } skills)
        {
            Interrupt();
            return;
        }
        skills.InterruptAll();
        var skill = skills.Add(Data.Skill);
        skill.SubscribeOnSetStatus(HandleStatus);
        skill.Use(ButtonState.None, []);
        // A skill that does not start raises no event, so its status is checked here.
        if (Status == SkillStatus.Running && skill.Status != SkillStatus.Running)
            Interrupt();
    }

    protected override void OnEnd()
    {
        if (Unit.CombatManager.ActiveSkills is not { } skills)
            return;
        skills.Get(Data.Skill)?.UnSubscribeOnSetStatus(HandleStatus);
        skills.Remove(Data.Skill, false);
    }

    private void HandleStatus(IActiveSkill skill, SkillStatus status)
    {
        if (status == SkillStatus.Success)
            Complete();
        else if (status == SkillStatus.Failed)
            Interrupt();
    }
}
