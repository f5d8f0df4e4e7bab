namespace Korrin.Common.Metagame.Configuration.Data.Goals;

public sealed class KillEnemyGoalConfig : GoalConfig
{
    public List<UnitId> TargetUnitIds { get; set; } = [];

    /// A gang whose members count, too.
    public GangId? TargetGang { get; set; }
}

public sealed class KillEnemyWithSkillsGoalConfig : GoalConfig
{
    public List<CharacterSkillsGroup> SkillsGroups { get; set; } = [];
}

public sealed class DamageEnemyWithSkillsGoalConfig : GoalConfig
{
    public List<CharacterSkillsGroup> SkillsGroups { get; set; } = [];
}

public sealed class UseSkillInBattleGoalConfig : GoalConfig
{
    public List<CharacterSkillsGroup> SkillsGroups { get; set; } = [];
}
