namespace Korrin.UI.ViewMediators;

/// Shows a new outfit, and leads on to the outfits of the hero whom it fits.
public sealed class UnlockSkinViewMediator(
    IWindowModelsFactory windowModelsFactory,
    IViewNavigationTrackingService viewNavigationTrackingService,
    IPauseService pauseService,
    HeroPages heroPages
) : GiftViewMediator<UnlockSkinScreenViewModel>(windowModelsFactory, viewNavigationTrackingService, pauseService)
{
    public override void Initialize()
    {
        base.Initialize();
        ViewModel.Close.AddListener(Close);
    }

    private void Close() => heroPages.TryShowOutfits(new(ViewModel.SkinId));
}
