/*
 * Registers the services of the interface, some directly and some through small binding classes
 * that receive the same container. A service added to one of those classes therefore arrives here
 * without a change to this method.
 */
namespace Korrin.UI;

/// The services of the interface that stand beside its windows and need nothing of the game.
public static class InterfaceBindingUtility
{
    public static void BindInterfaceServices(Container container)
    {
        container.Bind<ViewNavigationTrackingService>();
        container.Bind<ViewInfoProvider>();
        container.Bind<WindowQueue>();
        container.Bind<EnableUIService>();
        container.Bind<VirtualCursorService>();
        // The helpers called from here on are already covered by this method; calling one of them
        // again elsewhere would bind its classes a second time.
        FadePopupBindingUtility.BindFadePopupService(container);
        UiHintServiceBindingUtility.BindUiHintService(container);
        ResourceViewBindingUtility.BindResourceViewConfig(container);
        OfferRarityBindingUtility.BindOfferRarityConfig(container);
        container.Bind<RewardedAdProcessingUiWrapper>();
        PriceViewModelBindingUtility.BindPriceViewModelFactory(container);
        InteractableButtonsBindingUtility.BindInteractableButtonsService(container);
        ProgressBarBindingUtility.BindProgressBar(container);
        container.Bind<ViewAnchorProviderService>();
        container.Bind<VisualNotificationsService>();
        container.Bind<TutorialTargetObjectRegistry>();
        container.Bind<TutorialObjects>();
    }
}
