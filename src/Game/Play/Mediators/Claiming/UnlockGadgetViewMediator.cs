namespace Korrin.UI.ViewMediators;

/// Shows a new gadget, and leads on to the gadgets of its hero.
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
