namespace Korrin.UI.ViewMediators;

/// Shows what is counted as a gift. Cash flies to the purse when the player goes on.
public sealed class ClaimCashScreenViewMediator(
    IWindowModelsFactory windowModelsFactory,
    IUINavigator navigator,
    IViewNavigationTrackingService viewNavigationTrackingService,
    IPauseService pauseService,
    CashFlight cashFlight
) : GiftViewMediator<ClaimCashScreenViewModel>(windowModelsFactory, viewNavigationTrackingService, pauseService)
{
    public override void Initialize()
    {
        base.Initialize();
        ObeyOnceSeen(ViewModel.Close, Close);
    }

    private void Close()
    {
        navigator.Show<BattleScreenViewModel>();
        if (ViewModel.IsCash)
            cashFlight.Start(ViewModel.CashAmount.Value);
    }
}
