namespace Korrin.Missions;

/// Hides the windows of play while the player only watches, and shows them again.
public static class MissionScreensUtility
{
    private static readonly UIScreenType[] Windows =
    [
        UIScreenType.BattleScreen,
        UIScreenType.IndicatorsPopup,
        UIScreenType.LootBoxPopup,
        UIScreenType.InteractionsPopup,
        UIScreenType.HealthBarSetPopup,
        UIScreenType.TutorialPopup,
        UIScreenType.InteractablePopup,
    ];

    public static void SetActive(IWindowProvider windowProvider, bool isActive)
    {
        var type = isActive ? ScreenShowType.MakeVisible : ScreenShowType.MakeInvisible;
        // While another main window is open, the buttons stay hidden: the battle screen shows them when it comes back.
        var inputType =
            !isActive ? ScreenShowType.HideAndMakeInvisible
            : windowProvider.GetScreen<BattleScreenViewModel>().IsOpen ? ScreenShowType.ShowAndMakeVisible
            : ScreenShowType.MakeVisible;
        ScreenHelper.SetActiveScreens(
            windowProvider,
            [.. Windows.Select(window => new SetScreenConfig(type, window)), new(inputType, UIScreenType.InputPopup)]
        );
        IWindowViewModelBase[] corners =
        [
            windowProvider.GetPopup<ResourcesPopupViewModel>(asSingle: true),
            windowProvider.GetPopup<ProgressBarPopupViewModel>(asSingle: true),
            windowProvider.GetPopup<DeliveryProgressViewModel>(asSingle: true),
        ];
        foreach (var corner in corners)
            (isActive ? corner.MakeVisible : corner.MakeInvisible).Execute();
        windowProvider.GetPopup<HintsPopupViewModel>(asSingle: true).AreWindowsAway = !isActive;
    }
}
