namespace Korrin.UI.ViewMediators;

/// Tells what else the game has to offer, for long enough to be read.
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
