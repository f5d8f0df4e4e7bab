/*
 * Registers the services that enemies have in common. Storages, providers and services are shared
 * objects, while the two factories are marked EachTime.
 */
namespace Korrin.Units;

/// Everything that enemies share.
public static class EnemiesBindingUtility
{
    public static void BindEnemies(Container container)
    {
        container.Bind<ActiveEnemyProvider>();
        container.Bind<EnemyGroupService>();
        container.Bind<AdditionalUnitInSpawnStateProvider>();
        container.Bind<StaticUnitDiesOnAloneService>();
        container.Bind<BotTargetsStorage>();
        container.Bind<BotsBrainConfigStorage>();
        container.Bind<BotsBrainProvider>();
        // Each class that asks gets a factory of its own, so nothing kept in one is seen by
        // another.
        container.Bind<BotGroupFactory>().EachTime();
        container.Bind<BotsBrainFactory>().EachTime();
        container.Bind<UnitsSpacing>();
    }
}
