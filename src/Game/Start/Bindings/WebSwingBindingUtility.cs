/*
 * Registers the services that find handles and positions for web swinging. GlobalInstaller calls
 * it after the player is bound.
 */
namespace Korrin.World;

public static class WebSwingBindingUtility
{
    /// The configuration stands under Settings.
    public static void BindWebServices(Container container)
    {
        container.Bind<WebHandlesProvider>();
        container.Bind<WebPositionProvider>();
        container.Bind<WebHandlesScanner>();
        container.Bind<SwingDebugSettings>();
    }
}
