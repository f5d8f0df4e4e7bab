namespace Korrin.Missions;

/// Hides windows while the player only watches, and brings them back.
public static class MissionScreensUtility
{
    private static readonly UIScreenType[] Windows =
    [
        UIScreenType.BattleScreen,
        UIScreenType.InputPopup,
        UIScreenType.IndicatorsPopup,
        UIScreenType.InteractionsPopup,
        UIScreenType.HealthBarSetPopup,
        UIScreenType.TutorialPopup,
    ];

    public static void SetActive(IWindowProvider windowProvider, bool isActive)
    {
        var type = isActive ? ScreenShowType.MakeVisible : ScreenShowType.MakeInvisible;
        ScreenHelper.SetActiveScreens(windowProvider, [.. Windows.Select(window => new SetScreenConfig(type, window))]);
        var resources = windowProvider.GetPopup<ResourcesPopupViewModel>(asSingle: true);
        (isActive ? resources.MakeVisible : resources.MakeInvisible).Execute();
    }
}
