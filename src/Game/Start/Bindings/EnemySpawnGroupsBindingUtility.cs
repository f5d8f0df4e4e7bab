namespace Korrin.World;

/// Enemies who stand around in the city.
public static class EnemySpawnGroupsBindingUtility
{
    /// The presets are a document below Settings.
    public static void BindEnemySpawnGroups(Container container)
    {
        container.Bind<EnemySpawnGroupWrapperFactory>();
        container.Bind<QuietPlaces>();
    }
}
