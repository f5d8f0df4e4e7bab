namespace Korrin.UI.ViewMediators;

/// From an outfit one goes on to the outfits of whom it fits.
public sealed class UnlockSkinViewMediator(
    IWindowModelsFactory windowModelsFactory,
    IUINavigator navigator,
    IViewNavigationTrackingService viewNavigationTrackingService,
    IPauseService pauseService,
    ICharacterSkinConfiguration characterSkinConfiguration,
    ICharacterProvider characterProvider,
    IViewCharacterSelectionProvider selectionProvider
) : GiftViewMediator<UnlockSkinScreenViewModel>(windowModelsFactory, viewNavigationTrackingService, pauseService)
{
    public override void Initialize()
    {
        base.Initialize();
        ViewModel.Close.AddListener(Close);
    }

    private void Close() =>
        navigator.TryShowHero(
            characterProvider,
            selectionProvider,
            characterSkinConfiguration.GetCharacter(new(ViewModel.SkinId)),
            TabType.Skins
        );
}
