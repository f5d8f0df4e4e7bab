namespace Korrin.UI.ViewMediators;

/// Shows a new gadget, with a way to its hero's gadgets now or later.
public sealed class UnlockGadgetViewMediator(
    IWindowModelsFactory windowModelsFactory,
    IViewNavigationTrackingService viewNavigationTrackingService,
    IPauseService pauseService,
    IUINavigator navigator,
    HeroPages heroPages
) : GiftViewMediator<UnlockGadgetScreenViewModel>(windowModelsFactory, viewNavigationTrackingService, pauseService)
{
    public override void Initialize()
    {
        base.Initialize();
        ObeyOnceSeen(ViewModel.Close, () => heroPages.ShowGadget(new(ViewModel.GadgetId)));
        ObeyOnceSeen(ViewModel.Later, () => navigator.Show<BattleScreenViewModel>());
    }
}
