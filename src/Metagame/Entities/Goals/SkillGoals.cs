namespace Korrin.Common.Metagame.Entities;

public sealed class KillEnemyWithSkillGoal(KillEnemyWithSkillsGoalConfig config, GoalState state)
    : Goal<KillEnemyWithSkillsMetric>(config.Target, state)
{
    protected override bool FilterMetric(KillEnemyWithSkillsMetric metric) =>
        config.SkillsGroups.GroupOf(metric.CharacterId)?.SkillIds.Contains(metric.SkillKey) ?? false;
}

public sealed class DamageEnemyWithSkillGoal(DamageEnemyWithSkillsGoalConfig config, GoalState state)
    : Goal<DamageEnemyWithSkillMetric>(config.Target, state)
{
    protected override bool FilterMetric(DamageEnemyWithSkillMetric metric) =>
        config.SkillsGroups.GroupOf(metric.CharacterId)?.SkillIds.Contains(metric.SkillKey) ?? false;

    protected override int AmountOf(DamageEnemyWithSkillMetric metric) => (int)metric.Damage;
}

public sealed class UseSkillInBattleGoal(UseSkillInBattleGoalConfig config, GoalState state)
    : Goal<UseSkillInBattleMetric>(config.Target, state)
{
    /// A use counts if it was the skill itself, or one of its related passive skills was active.
    protected override bool FilterMetric(UseSkillInBattleMetric metric)
    {
        if (config.SkillsGroups.GroupOf(metric.CharacterId) is not { } group)
            return false;
        if (group.SkillIds.Contains(metric.SkillKey))
            return true;
        var passive = group.ActiveSkillRelations.Find(relation => relation.ActiveSkillId == metric.SkillKey)?.RelationPassiveSkillIds;
        return passive is not null && passive.Exists(metric.PassiveSkills.Contains) && passive.Exists(group.SkillIds.Contains);
    }
}

file static class SkillsGroups
{
    public static CharacterSkillsGroup? GroupOf(this List<CharacterSkillsGroup> groups, CharacterId hero) =>
        groups.Find(group => group.CharacterId == hero);
}
