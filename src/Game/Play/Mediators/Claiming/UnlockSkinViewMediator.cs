namespace Korrin.UI.ViewMediators;

/// Shows a new outfit, and leads on to the outfits of the hero whom it fits, if that is news.
public sealed class UnlockSkinViewMediator(
    IWindowModelsFactory windowModelsFactory,
    IViewNavigationTrackingService viewNavigationTrackingService,
    IPauseService pauseService,
    IUINavigator navigator,
    HeroPages heroPages,
    ICharacterSkinService characterSkinService
) : GiftViewMediator<UnlockSkinScreenViewModel>(windowModelsFactory, viewNavigationTrackingService, pauseService)
{
    public override void Initialize()
    {
        base.Initialize();
        ObeyOnceSeen(ViewModel.Close, Close);
        ObeyOnceSeen(ViewModel.Later, Leave);
    }

    /// Who gives thanks for an outfit that was earned has taken it.
    private void Close()
    {
        var skin = new CharacterSkinId(ViewModel.SkinId);
        if (ViewModel.CanTryOn.Value)
        {
            heroPages.TryShowOutfits(skin);
            return;
        }
        if (characterSkinService.CanObtainSkin(skin))
            characterSkinService.ObtainSkin(skin);
        Leave();
    }

    private void Leave() => navigator.Show<BattleScreenViewModel>();
}
