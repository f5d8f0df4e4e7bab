namespace Korrin.UI.ViewMediators;

/// Shows a new outfit, and leads on to the outfits of the hero whom it fits, if that is news.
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
        ViewModel.Close.AddListener(Close);
        ViewModel.Later.AddListener(Leave);
    }

    private void Close()
    {
        if (ViewModel.CanTryOn.Value)
            heroPages.TryShowOutfits(new(ViewModel.SkinId));
        else
            Leave();
    }

    private void Leave() => navigator.Show<BattleScreenViewModel>();
}
