namespace Korrin.UI.ViewMediators;

/// Says what a logbook is, once, when the first page is full.
public sealed class UnlockBattlePassViewMediator(
    IWindowModelsFactory windowModelsFactory,
    IUINavigator navigator,
    IViewNavigationTrackingService viewNavigationTrackingService,
    IPauseService pauseService,
    IGameStateStorage gameStateStorage
) : GiftViewMediator<UnlockBattlePassViewModel>(windowModelsFactory, viewNavigationTrackingService, pauseService)
{
    public override void Initialize()
    {
        base.Initialize();
        ViewModel.Close.AddListener(Close);
    }

    protected override void OnEnable()
    {
        base.OnEnable();
        gameStateStorage.Get().IsNeedShowProgressionPopup = false;
        gameStateStorage.Save();
        Analytics.ProgressionUnlockedScreenOpened();
    }

    private void Close()
    {
        ViewModel.Hide.Execute(null);
        navigator.Show<BattlePassScreenModel>();
    }
}
