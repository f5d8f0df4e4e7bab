/*
 * Registers the fade popup service; BindInterfaceServices calls it for the interface.
 */
namespace Korrin.UI;

public static class FadePopupBindingUtility
{
    public static void BindFadePopupService(Container container) => container.Bind<FadePopupService>();
}
