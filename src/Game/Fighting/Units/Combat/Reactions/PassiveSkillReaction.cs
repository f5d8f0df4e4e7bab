namespace Korrin.Units.CoreUnit.Combat;

public sealed class PassiveSkillReactionData : UnitReactionData
{
    public required PassiveSkillModel Skill { get; init; }
}

/// Gives the unit a skill that it keeps.
public sealed class PassiveSkillReaction(IUnit unit) : UnitReaction<PassiveSkillReactionData>(unit)
{
    protected override void Start()
    {
        Unit.CombatManager.PassiveSkills?.Add(Data.Skill);
        Complete();
    }
}
