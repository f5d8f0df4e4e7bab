namespace Korrin.Common.Metagame.Entities;

public interface IGoalFactory
{
    IGoal Create(IGoalConfig goalConfig, GoalState goalState);
}

public sealed class GoalFactory : IGoalFactory
{
    public IGoal Create(IGoalConfig goalConfig, GoalState goalState) =>
        goalConfig switch
        {
            CompleteMissionGoalConfig config => new CompleteMissionGoal(config, goalState),
            OpenLootBoxGoalConfig config => new OpenLootBoxGoal(config, goalState),
            KillEnemyGoalConfig config => new KillEnemyGoal(config, goalState),
            CompleteArenaGoalConfig config => new CompleteArenaGoal(config, goalState),
            CompleteCampGoalConfig config => new CompleteCampGoal(config, goalState),
            KillEnemyWithSkillsGoalConfig config => new KillEnemyWithSkillGoal(config, goalState),
            UseSkillInBattleGoalConfig config => new UseSkillInBattleGoal(config, goalState),
            DamageEnemyWithSkillsGoalConfig config => new DamageEnemyWithSkillGoal(config, goalState),
            CompleteEventMissionGoalConfig config => new CompleteEventMissionGoal(config, goalState),
            _ => throw new NotImplementedException($"The goal configuration of type {goalConfig?.GetType().Name} is not supported."),
        };
}
