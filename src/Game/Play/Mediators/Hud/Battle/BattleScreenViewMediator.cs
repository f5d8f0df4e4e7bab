namespace Korrin.UI.ViewMediators;

/// The screen that is open while the player roams. Each part has a mediator of its own; this one enables and disables them together.
public sealed class BattleScreenViewMediator(
    IReadOnlyList<IBattleScreenPart> parts,
    IWindowModelsFactory windowModelsFactory,
    IWindowProvider windowProvider,
    IUINavigator navigator,
    IViewNavigationTrackingService viewNavigationTrackingService,
    IPerformanceService performanceService,
    IInputManager inputManager,
    IWatchedScenes watched,
    IHeroHands hands,
    IPlayerInputActivator playerInput,
    ISignalObservable signals
) : ViewNavigationTrackingMediator(viewNavigationTrackingService), INeedInitialize, IDisposable
{
    private readonly IViewNavigationTrackingService _views = viewNavigationTrackingService;
    private readonly CoroutineContainer _pausing = new();
    private BattleScreenViewModel _viewModel = null!;

    /// Whether the player has asked for a break at a moment when no window may open: it comes as soon as one may.
    private bool _isBreakWanted;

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
        _pausing.Start(GiveBreaks());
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

    /// True while the player watches a scene, the hero is held or the buttons are hidden, except in a quick time event that the same key
    /// leaves.
    private bool IsScene =>
        (watched.IsWatching || AreButtonsAway || !playerInput.IsActivePlayerInput)
        && !windowProvider.GetPopup<QuickTimeEventsPopupViewModel>(asSingle: true).CanLeave.Value;

    /// A question at the end of a scene is shown over the street, so the street still counts as being in front.
    private bool IsStreetInFront => _views.IsCurrentViewBattleScreen || _views.CurrentViewName == MissionSingleButtonScreenStage.ViewName;

    private void OpenSettings()
    {
        _isBreakWanted = false;
        navigator.Show<SettingsPopupViewModel>(asSingle: true);
    }

    /// In cutscenes, talks and flights the hero's keys are blocked, but the key for the settings still works. In the dark and after a
    /// defeat it is remembered.
    private Routine GiveBreaks()
    {
        while (true)
        {
            yield return Wait.Frame; // also at first: this screen must be open before it gives way to another one
            var isWanted = WorldInput.IsPressed(nameof(OpenSettings)) && IsStreetInFront;
            if (!hands.MayPause)
                _isBreakWanted |= isWanted;
            else if (_isBreakWanted || isWanted && IsScene)
                OpenSettings();
        }
    }

    private void HandleInputEvent(string action, ButtonState state, float duration)
    {
        // While the game is paused, another window is in front, or a lesson has hidden the buttons, the key is not for this screen.
        if (state == ButtonState.Press && Clock.Delta > 0 && hands.MayPause && _views.IsCurrentViewBattleScreen && !AreButtonsAway)
            ButtonOf(action)?.Execute();
    }

    /// The command of the button with this key; null while the button is hidden.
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
