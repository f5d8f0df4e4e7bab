/*
 * Registers two separate hint services whose class names differ only in capitals.
 */
namespace Korrin.UI;

public static class UiHintServiceBindingUtility
{
    public static void BindUiHintService(Container container)
    {
        container.Bind<UiHintService>();
        container.Bind<UIHintService>();
    }
}
