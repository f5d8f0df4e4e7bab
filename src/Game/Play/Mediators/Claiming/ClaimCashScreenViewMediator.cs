namespace Korrin.UI.ViewMediators;

/// The money flies to where it is counted when the player goes on.
public sealed class ClaimCashScreenViewMediator(
    IWindowModelsFactory windowModelsFactory,
    IUINavigator navigator,
    IViewNavigationTrackingService viewNavigationTrackingService,
    IPauseService pauseService,
    IViewAnchorProviderService anchors,
    IResourceViewConfiguration resourceViewConfiguration
) : GiftViewMediator<ClaimCashScreenViewModel>(windowModelsFactory, viewNavigationTrackingService, pauseService)
{
    private readonly IWindowModelsFactory _windowModelsFactory = windowModelsFactory;

    public override void Initialize()
    {
        base.Initialize();
        ViewModel.Close.AddListener(Close);
    }

    private void Close()
    {
        navigator.Show<BattleScreenViewModel>();
        _windowModelsFactory
            .Build<MoveResourcePopupViewModel>(asSingle: true)
            .MoveResources.Execute(
                CashFlight.To(anchors, resourceViewConfiguration, anchors.GetDefault()?.Transform, ViewModel.CashAmount.Value),
                null
            );
    }
}
