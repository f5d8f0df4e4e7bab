/*
 * Loads the effect documents while binding, and registers the pools, links, animators and threads
 * that show them.
 */
namespace Korrin.Visuals;

public static class VisualsBindingUtility
{
    /// Skins, effects, strands and links, for the whole game.
    public static void BindVisuals(this Container container)
    {
        container.Bind(Assets.Load<EffectsDictionaryStorage>("Effects/Effects"));
        container.Bind<EffectsPoolsManger>();
        container.BindPoolsManager(Assets.Load<PoolableElementsStorage>("Effects/Things"));
        container.Bind<VisualLinkService>();
        container.Bind<UnitAnimatorFactory>();
        container.BindThreads();
    }

    /// <summary>
    /// AtStart asks for the spawner at the start of the container and not at its first use; From
    /// has MakeSpawner supply the instance.
    /// </summary>
    public static void BindThreads(this Container container) => container.Bind<MathWebSpawner>().From(MakeSpawner).AtStart();

    private static MathWebSpawner MakeSpawner(Container container)
    {
        // The copy receives the container as its services. It is kept across scenes because one
        // spawner serves the whole game.
        var spawner = Assets.Load<SceneObject>("Effects/Threads").Copy(services: container);
        spawner.KeepAcrossScenes();
        return spawner.Get<MathWebSpawner>();
    }
}
