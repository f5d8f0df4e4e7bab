namespace Korrin.UI.ViewMediators;

/// Shows cash as a gift. It flies to where it is counted when the player goes on.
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
        cashFlight.Start(ViewModel.CashAmount.Value);
    }
}
