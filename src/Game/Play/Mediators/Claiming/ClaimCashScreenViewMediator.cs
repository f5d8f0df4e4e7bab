namespace Korrin.UI.ViewMediators;

/// Shows the amount of a gift. When the player closes the window, cash flies to its counter.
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
