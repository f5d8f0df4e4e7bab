using Korrin.UI.HealthBars;

namespace Korrin.Session;

/// What happens to a window during a scene of a mission, and whether that happens while the scene is still being prepared.
public sealed record SetScreenConfig(
    ScreenShowType ScreenShowType,
    UIScreenType ScreenType,
    bool IsPopupSingle = true,
    bool StartOnPrepare = false
);

/// Show and Hide open and close the window. MakeVisible and MakeInvisible leave it open and only change whether it is seen.
public enum ScreenShowType
{
    Show,
    Hide,
    MakeVisible,
    MakeInvisible,
    HideAndMakeInvisible,
    HideAndMakeVisible,
    ShowAndMakeVisible,
    ShowAndMakeInvisible,
}

/// The windows that are open during play.
public enum UIScreenType
{
    BattleScreen,
    InputPopup,
    IndicatorsPopup,
    FadeScreen,
    LootBoxPopup,
    TutorialPopup,
    HealthBarSetPopup,
    InteractionsPopup,
    TimerPopup,
    DeliveryProgressPopup,
    InteractablePopup,
}

/// Hides the windows of play for a moment and shows them again.
public static class ScreenHelper
{
    public static void SetActiveScreens(IWindowProvider windowProvider, IReadOnlyList<SetScreenConfig> screens) =>
        Set(windowProvider, screens, isPrepared: false);

    public static void SetActiveScreensOnPrepare(IWindowProvider windowProvider, IReadOnlyList<SetScreenConfig> screens) =>
        Set(windowProvider, screens, isPrepared: true);

    public static void SetActiveScreen(IWindowProvider windowProvider, SetScreenConfig cfg)
    {
        var window = GetWindow(windowProvider, cfg);
        var type = cfg.ScreenShowType;
        if (type is ScreenShowType.Show or ScreenShowType.ShowAndMakeVisible or ScreenShowType.ShowAndMakeInvisible)
            window.TryShow.Execute(null);
        if (type is ScreenShowType.Hide or ScreenShowType.HideAndMakeInvisible or ScreenShowType.HideAndMakeVisible)
            window.Hide.Execute(null);
        if (type is ScreenShowType.MakeVisible or ScreenShowType.HideAndMakeVisible or ScreenShowType.ShowAndMakeVisible)
            window.MakeVisible.Execute();
        if (type is ScreenShowType.MakeInvisible or ScreenShowType.HideAndMakeInvisible or ScreenShowType.ShowAndMakeInvisible)
            window.MakeInvisible.Execute();
    }

    public static IWindowViewModelBase GetWindow(IWindowProvider windowProvider, SetScreenConfig cfg)
    {
        return cfg.ScreenType switch
        {
            UIScreenType.BattleScreen => windowProvider.GetScreen<BattleScreenViewModel>(),
            UIScreenType.InputPopup => Popup<InputPopupViewModel>(),
            UIScreenType.IndicatorsPopup => Popup<IndicatorsPopupViewModel>(),
            UIScreenType.FadeScreen => Popup<CinematicFadePopupModel>(),
            UIScreenType.LootBoxPopup => Popup<LootBoxPopupViewModel>(),
            UIScreenType.TutorialPopup => Popup<TutorialPopupViewModel>(),
            UIScreenType.HealthBarSetPopup => Popup<HealthBarSetPopupViewModel>(),
            UIScreenType.InteractionsPopup => Popup<InteractionsPopupViewModel>(),
            UIScreenType.TimerPopup => Popup<TimerPopupViewModel>(),
            UIScreenType.DeliveryProgressPopup => Popup<DeliveryProgressViewModel>(),
            UIScreenType.InteractablePopup => Popup<InteractablePopupViewModel>(),
            _ => throw new ArgumentOutOfRangeException(nameof(cfg), cfg.ScreenType, "There is no such window."),
        };

        T Popup<T>()
            where T : class, IPopupViewModelBase => windowProvider.GetPopup<T>(cfg.IsPopupSingle);
    }

    private static void Set(IWindowProvider windowProvider, IReadOnlyList<SetScreenConfig> screens, bool isPrepared)
    {
        foreach (var screen in screens)
            if (screen.StartOnPrepare == isPrepared)
                SetActiveScreen(windowProvider, screen);
    }
}
