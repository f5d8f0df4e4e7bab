namespace Korrin.Missions.Campaign;

/// Lets the enemies of a group hold still, or go on.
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

/// Stops what works by itself for the enemies of a group, or has it work again.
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

/// Gives the great health bars of a group pictures of their own for each life, and metres beyond which they hide.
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

/// Takes what the mission has put into the world out of it for a while.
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

/// Takes the enemies of a mission out of the world, and brings the same ones back.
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
