/*
 * Leads from the popup to the battle pass screen through Close, or merely hides it through Later.
 * Opening it withdraws the saved request for the popup and adds the tutorial event.
 */
namespace Korrin.UI.ViewMediators;

/// Explains the logbook once, when the first page is full.
public sealed class UnlockBattlePassViewMediator(
    IWindowModelsFactory windowModelsFactory,
    IUINavigator navigator,
    IViewNavigationTrackingService viewNavigationTrackingService,
    IPauseService pauseService,
    IGameStateStorage gameStateStorage,
    ITutorialService tutorialService,
    IWindowProvider windowProvider
) : GiftViewMediator<UnlockBattlePassViewModel>(windowModelsFactory, viewNavigationTrackingService, pauseService)
{
    public override void Initialize()
    {
        base.Initialize();
        ObeyOnceSeen(ViewModel.Close, Close);
        ObeyOnceSeen(ViewModel.Later, () => ViewModel.Hide.Execute(null));
    }

    protected override void OnEnable()
    {
        base.OnEnable();
        // Withdrawn and saved on opening, so quitting while the window is up does not leave the
        // request in the save.
        gameStateStorage.Get().IsNeedShowProgressionPopup = false;
        gameStateStorage.Save();
        tutorialService.AddEvent(TutorialEventId.StartBattlePassTutorial);
        Analytics.ProgressionUnlockedScreenOpened();
    }

    private void Close()
    {
        ViewModel.Hide.Execute(null);
        // The origin is set before navigation, so it is already there when the screen is shown.
        windowProvider.GetScreen<BattlePassScreenModel>().OpenedFrom.OnNext("BattlePassUnlockedPlacement");
        navigator.Show<BattlePassScreenModel>();
    }
}
