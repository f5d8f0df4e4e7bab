namespace Korrin.UI.ViewMediators;

/// Shows a new outfit, with a way to its hero's outfits where the hero can try it on.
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

    /// An outfit that was earned is taken when the player closes the window.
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
