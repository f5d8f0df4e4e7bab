namespace Korrin.World;

/// Binds chests, coins and other finds, and the districts that they belong to.
public static class LootBindingUtility
{
    public static void BindLoot(Container container)
    {
        container.Bind<DistrictVolumesStorage>();
        container.Bind<DistrictLockersStorage>();
        container.Bind<DistrictManager>();
        container.Bind<RewardSpawner>();
        container.Bind<LootBoxService>();
        container.Bind<EnemyDropService>();
        container.Bind<HeroBoxService>();
        container.Bind<SuitcasesService>();
        container.Bind<SpawnableUnitsLootboxesController>();
    }
}
