namespace Korrin.Missions;

/// Hides windows while the player only watches, and brings them back.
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
        // Under another window the buttons stay away: they come back with the battle screen.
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
        ];
        foreach (var corner in corners)
            (isActive ? corner.MakeVisible : corner.MakeInvisible).Execute();
        windowProvider.GetPopup<HintsPopupViewModel>(asSingle: true).AreWindowsAway = !isActive;
    }
}
