namespace Korrin.UI.ViewMediators;

/// Shows a new outfit, with a way to its hero's outfits now or later.
public sealed class UnlockSkinViewMediator(
    IWindowModelsFactory windowModelsFactory,
    IViewNavigationTrackingService viewNavigationTrackingService,
    IPauseService pauseService,
    IUINavigator navigator,
    HeroPages heroPages
) : GiftViewMediator<UnlockSkinScreenViewModel>(windowModelsFactory, viewNavigationTrackingService, pauseService)
{
    public override void Initialize()
    {
        base.Initialize();
        ObeyOnceSeen(ViewModel.Close, () => heroPages.ShowOutfits(new(ViewModel.SkinId)));
        ObeyOnceSeen(ViewModel.Later, () => navigator.Show<BattleScreenViewModel>());
    }
}
