namespace Korrin.UI.ViewMediators;

/// What stays on the screen while the player roams. Each part of it has an owner of its own; here they come and go together.
public sealed class BattleScreenViewMediator(
    IReadOnlyList<IBattleScreenPart> parts,
    IWindowModelsFactory windowModelsFactory,
    IWindowProvider windowProvider,
    IUINavigator navigator,
    IViewNavigationTrackingService viewNavigationTrackingService,
    IPerformanceService performanceService,
    IInputManager inputManager,
    IWatchedScenes watched,
    ISignalObservable signals
) : ViewNavigationTrackingMediator(viewNavigationTrackingService), INeedInitialize, IDisposable
{
    private readonly IViewNavigationTrackingService _views = viewNavigationTrackingService;
    private readonly CoroutineContainer _pausing = new();
    private BattleScreenViewModel _viewModel = null!;

    public void Initialize()
    {
        _viewModel = windowModelsFactory.BuildFor<BattleScreenViewModel>(this);
        _viewModel.OpenSettings.AddListener(OpenSettings);
        foreach (var part in parts)
            part.Begin(_viewModel);
        signals.Subscribe<SceneLoadedSignal>(OnSceneLoaded);
        signals.Subscribe<SetLeaveButtonActiveSignal>(SetLeaveButtonActive);
    }

    public void Dispose()
    {
        signals.Unsubscribe<SceneLoadedSignal>(OnSceneLoaded);
        signals.Unsubscribe<SetLeaveButtonActiveSignal>(SetLeaveButtonActive);
    }

    public override void Enable()
    {
        if (_viewModel.IsOpen)
            return;
        windowProvider.GetPopup<ResourcesPopupViewModel>(asSingle: true).SetCounterTo.Execute(ResourceType.Cash);
        base.Enable();
        _viewModel.IsOpen = true;
        _viewModel.Show.Execute(null);
        performanceService.SetIsBattleStarted(true);
        signals.Subscribe<HighlightBattlePassButtonSignal>(RefreshParts);
        signals.Subscribe<MainMissionCompleteSignal>(RefreshParts);
        inputManager.States.OnSetState += HandleInputEvent;
        _pausing.Start(PauseFilms());
        RefreshParts();
        foreach (var part in parts)
            part.Enable();
    }

    public override void Disable()
    {
        if (!_viewModel.IsOpen)
            return;
        base.Disable();
        foreach (var part in parts)
            part.Disable();
        inputManager.States.OnSetState -= HandleInputEvent;
        _pausing.Stop();
        signals.Unsubscribe<HighlightBattlePassButtonSignal>(RefreshParts);
        signals.Unsubscribe<MainMissionCompleteSignal>(RefreshParts);
        performanceService.SetIsBattleStarted(false);
        _viewModel.IsOpen = false;
    }

    private void RefreshParts()
    {
        foreach (var part in parts)
            part.Refresh();
    }

    private bool AreButtonsAway => windowProvider.GetPopup<HintsPopupViewModel>(asSingle: true).AreWindowsAway;

    /// Whether the player watches or is carried; at the wheel the same key leaves it.
    private bool IsScene =>
        (watched.IsWatching || AreButtonsAway) && !windowProvider.GetPopup<QuickTimeEventsPopupViewModel>(asSingle: true).CanLeave.Value;

    /// A question that a scene ends with lies over the street.
    private bool IsStreetInFront => _views.IsCurrentViewBattleScreen || _views.CurrentViewName == MissionSingleButtonScreenStage.ViewName;

    private void OpenSettings() => navigator.Show<SettingsPopupViewModel>(asSingle: true);

    /// In films, talks and flights the hero's keys rest, but not the one for a pause.
    private Routine PauseFilms()
    {
        while (true)
        {
            if (WorldInput.IsPressed(nameof(OpenSettings)) && IsStreetInFront && IsScene)
                OpenSettings();
            yield return Wait.Frame;
        }
    }

    private void HandleInputEvent(string action, ButtonState state, float duration)
    {
        // While the game stands still, something else is in front, or a lesson has the screen for itself, the key belongs to that.
        if (state == ButtonState.Press && Clock.Delta > 0 && _views.IsCurrentViewBattleScreen && !AreButtonsAway)
            ButtonOf(action)?.Execute();
    }

    /// A key presses its button, if that is there.
    private IActionCommand? ButtonOf(string action) =>
        action switch
        {
            "OpenSettings" => _viewModel.OpenSettings,
            "OpenHeroes" => _viewModel.OpenSkills,
            "LeaveArena" when _viewModel.SettingsButtonViewType.Value == SettingsButtonViewType.Leave => _viewModel.LeaveArena,
            "OpenShop" when _viewModel.IsShopOpen.Value => _viewModel.OpenCashShop,
            "OpenWishes" when _viewModel.DistrictQuestButtonViewModel.IsEnabled.Value => _viewModel.OpenDistrictQuest,
            "OpenLogbook" when _viewModel.BattlePassButtonViewModel.IsEnabled.Value => _viewModel.OpenBattlePass,
            _ => null,
        };

    private void OnSceneLoaded(SceneLoadedSignal signal)
    {
        if (!signal.IsAdditive)
            _viewModel.SettingsButtonViewType.Value = SettingsButtonViewType.Default;
    }

    private void SetLeaveButtonActive(SetLeaveButtonActiveSignal signal) =>
        _viewModel.SettingsButtonViewType.Value = signal.Value ? SettingsButtonViewType.Leave : SettingsButtonViewType.Default;
}
