namespace Korrin.UI.ViewMediators;

/// From a gadget one goes on to the gadgets of whom it belongs to.
public sealed class UnlockGadgetViewMediator(
    IWindowModelsFactory windowModelsFactory,
    IUINavigator navigator,
    IViewNavigationTrackingService viewNavigationTrackingService,
    IPauseService pauseService,
    IGadgetConfiguration gadgetConfiguration,
    ICharacterProvider characterProvider,
    IViewCharacterSelectionProvider selectionProvider,
    IViewGadgetSelectionProvider gadgetSelectionProvider
) : GiftViewMediator<UnlockGadgetScreenViewModel>(windowModelsFactory, viewNavigationTrackingService, pauseService)
{
    public override void Initialize()
    {
        base.Initialize();
        ViewModel.Close.AddListener(Close);
    }

    private void Close()
    {
        var gadget = new GadgetId(ViewModel.GadgetId);
        if (navigator.TryShowHero(characterProvider, selectionProvider, gadgetConfiguration.GetCharacter(gadget), TabType.Gadgets))
            gadgetSelectionProvider.SelectGadget(gadget);
    }
}
