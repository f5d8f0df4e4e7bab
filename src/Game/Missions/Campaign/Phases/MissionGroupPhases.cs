namespace Korrin.Missions.Campaign;

/// Stops or starts the AI of an enemy group.
public sealed record SetEnemyAIEnablePhaseConfig(EnemyGroupId EnemyGroupId, bool IsEnabled) : IPhaseConfig;

public sealed class SetEnemyAIEnablePhase(SetEnemyAIEnablePhaseConfig config, IActiveEnemyProvider enemies)
    : FunctionPhase<SetEnemyAIEnablePhaseConfig>(config)
{
    protected override void OnEnter()
    {
        foreach (var enemy in enemies.Of(Config.EnemyGroupId))
            enemy.EnableAI = Config.IsEnabled;
        Complete();
    }
}

/// Stops or starts the passive skills of an enemy group.
public sealed record SetEnemyPassiveSkillEnablePhaseConfig(EnemyGroupId EnemyGroupId, bool IsEnabled) : IPhaseConfig;

public sealed class SetEnemyPassiveSkillEnablePhase(SetEnemyPassiveSkillEnablePhaseConfig config, IActiveEnemyProvider enemies)
    : FunctionPhase<SetEnemyPassiveSkillEnablePhaseConfig>(config)
{
    protected override void OnEnter()
    {
        foreach (var enemy in enemies.Of(Config.EnemyGroupId))
            if (Config.IsEnabled)
                enemy.Unit.CombatManager.PassiveSkills?.Resume();
            else
                enemy.Unit.CombatManager.PassiveSkills?.Suspend();
        Complete();
    }
}

public sealed record SetEliteUnitsHealthBarEnablePhaseConfig(EnemyGroupId EnemyGroupId, bool IsEnabled) : IPhaseConfig;

public sealed class SetEliteUnitsHealthBarEnablePhase(SetEliteUnitsHealthBarEnablePhaseConfig config, IWindowProvider windows)
    : FunctionPhase<SetEliteUnitsHealthBarEnablePhaseConfig>(config)
{
    protected override void OnEnter()
    {
        foreach (var bar in windows.EliteBarsOf(Config.EnemyGroupId))
            (Config.IsEnabled ? bar.MakeVisible : bar.MakeInvisible).Execute();
        Complete();
    }
}

/// Gives the large health bars of a group their own pictures for each life, and the distance in metres beyond which they are hidden.
public sealed record EliteHealthBarCustomizationPhaseConfig(
    EnemyGroupId EnemyGroupId,
    IReadOnlyList<SpriteAssetId> LifeIcons,
    int DistanceToHide
) : IPhaseConfig;

public sealed class EliteHealthBarCustomizationPhase(
    EliteHealthBarCustomizationPhaseConfig config,
    IWindowProvider windows,
    IAssetDatabase assets
) : FunctionPhase<EliteHealthBarCustomizationPhaseConfig>(config)
{
    protected override void OnEnter()
    {
        foreach (var bar in windows.EliteBarsOf(Config.EnemyGroupId))
        {
            bar.DistanceToHide = Config.DistanceToHide;
            if (Config.LifeIcons.Count > 0)
                bar.SetLifeIcons.Execute([.. Config.LifeIcons.Select(assets.GetSprite)]);
        }
        Complete();
    }
}

/// Hides or shows the objects that the mission has placed in the world.
public sealed record SetMissionEnvironmentActivePhaseConfig(IMissionInfo Mission, bool IsEnabled) : IPhaseConfig;

public sealed class SetMissionEnvironmentActivePhase(SetMissionEnvironmentActivePhaseConfig config)
    : FunctionPhase<SetMissionEnvironmentActivePhaseConfig>(config)
{
    protected override void OnEnter()
    {
        foreach (var thing in Config.Mission.Environment)
            if (thing.IsAlive)
                thing.IsActive = Config.IsEnabled;
        Complete();
    }
}

/// Removes the enemies of a mission from the world for a while, or brings the same ones back.
public sealed record SetEnemyEnablePhaseConfig(IMissionInfo Mission, bool IsEnabled) : IPhaseConfig;

public sealed class SetEnemyEnablePhase(SetEnemyEnablePhaseConfig config, IActiveEnemyProvider enemies)
    : FunctionPhase<SetEnemyEnablePhaseConfig>(config)
{
    protected override void OnEnter()
    {
        var absent = Config.Mission.AbsentEnemies;
        if (!Config.IsEnabled)
            absent.AddRange(enemies.Of(Config.Mission.EnemyGroupId).Select(enemy => enemy.Unit.Body.Transform.SceneObject));
        foreach (var enemy in absent)
            if (enemy.IsAlive)
                enemy.IsActive = Config.IsEnabled;
        if (Config.IsEnabled)
            absent.Clear();
        Complete();
    }
}

internal static class MissionGroups
{
    public static EnemyController[] Of(this IActiveEnemyProvider enemies, EnemyGroupId group) =>
        [.. enemies.ActiveEnemy.Where(enemy => enemy.EnemyGroup == group)];
}
