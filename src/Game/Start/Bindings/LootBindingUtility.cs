namespace Korrin.World;

/// What lies in the world to be found, and the districts that it lies in.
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
