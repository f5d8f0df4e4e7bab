/*
 * Registers the button service, its view model factory and its view service; BindInterfaceServices
 * calls it.
 */
namespace Korrin.UI;

public static class InteractableButtonsBindingUtility
{
    public static void BindInteractableButtonsService(Container container)
    {
        container.Bind<InteractableButtonsService>();
        container.Bind<InteractableButtonViewModelFactory>();
        container.Bind<InteractableButtonViewService>();
    }
}
