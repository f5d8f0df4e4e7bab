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

    private double _shownAt;

    public override void Initialize()
    {
        base.Initialize();
        ViewModel.Close.AddListener(Close);
    }

    protected override void OnEnable()
    {
        base.OnEnable();
        _shownAt = Clock.RealNow;
    }

    private void Close()
    {
        if (Clock.RealNow - _shownAt >= DelayTimeLimit)
            navigator.Show<BattleScreenViewModel>();
    }
}
