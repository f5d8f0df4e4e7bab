namespace Korrin.World;

/// Binds the groups of enemies that stand in the streets.
public static class EnemySpawnGroupsBindingUtility
{
    /// The presets are a document below Settings.
    public static void BindEnemySpawnGroups(Container container)
    {
        container.Bind<EnemySpawnGroupWrapperFactory>();
        container.Bind<QuietPlaces>();
    }
}
