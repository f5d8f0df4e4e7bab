/*
 * Registers the renderer feature service, the two highlighters of enemies and the controller of
 * interactable objects.
 */
namespace Korrin.Session;

public static class HighlightBindingUtility
{
    public static void BindHighlights(Container container)
    {
        container.Bind<RenderPipelineRendererFeatureService>();
        container.Bind<EnemiesCombatHighlighter>();
        container.Bind<EnemyGroupHighlightController>();
        container.Bind<InteractableObjectsController>();
    }
}
