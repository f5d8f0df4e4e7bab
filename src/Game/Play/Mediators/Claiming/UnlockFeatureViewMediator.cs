namespace Korrin.UI.ViewMediators;

/// Announces a new feature of the game, for long enough to be read.
public sealed class UnlockFeatureViewMediator(
    IWindowModelsFactory windowModelsFactory,
    IUINavigator navigator,
    IViewNavigationTrackingService viewNavigationTrackingService,
    IPauseService pauseService
) : GiftViewMediator<UnlockFeatureScreenViewModel>(windowModelsFactory, viewNavigationTrackingService, pauseService)
{
    /// Real seconds.
    private const float DelayTimeLimit = 2;

    public override void Initialize()
    {
        base.Initialize();
        ObeyOnceSeen(ViewModel.Close, () => navigator.Show<BattleScreenViewModel>(), DelayTimeLimit);
    }
}
