/*
 * Goals reached by fighting, with the number needed in the inherited Target. The three goals about
 * skills hold the same data and differ only in their class, so code that counts progress has to go
 * by the type.
 */
namespace Korrin.Common.Metagame.Configuration.Data.Goals;

public sealed class KillEnemyGoalConfig : GoalConfig
{
    /// The enemies that count; empty: all.
    public List<UnitId> TargetUnitIds { get; set; } = [];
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
