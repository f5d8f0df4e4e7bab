namespace Korrin.UI.ViewMediators;

/// From a gadget one goes on to the gadgets of whom it belongs to.
public sealed class UnlockGadgetViewMediator(
    IWindowModelsFactory windowModelsFactory,
    IViewNavigationTrackingService viewNavigationTrackingService,
    IPauseService pauseService,
    HeroPages heroPages
) : GiftViewMediator<UnlockGadgetScreenViewModel>(windowModelsFactory, viewNavigationTrackingService, pauseService)
{
    public override void Initialize()
    {
        base.Initialize();
        ViewModel.Close.AddListener(Close);
    }

    private void Close() => heroPages.ShowGadget(new(ViewModel.GadgetId));
}
