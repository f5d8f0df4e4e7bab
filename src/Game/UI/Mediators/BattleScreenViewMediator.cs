using R3;

namespace Korrin.UI.ViewMediators;

/// What stays on the screen while the player roams: the hero in play, the squad, the hits of a series, and the ways to other windows.
public sealed class BattleScreenViewMediator(
    IWindowModelsFactory windowModelsFactory, IUINavigator navigator, IPerformanceService performanceService, ISignalObservable signalObservable,
    IViewNavigationTrackingService viewNavigationTrackingService, IWindowProvider windowProvider, HeroSquadViewMediator heroSquadViewMediator, IInputManager inputManager,
    IGameFeaturesConfiguration gameFeaturesConfiguration, IBattlePassProvider battlePassProvider, IDistrictQuestService districtQuestService,
    IPlayerProvider playerProvider, ICharacterProvider characterProvider, IAssetDatabase assetDatabase)
    : ViewNavigationTrackingMediator(viewNavigationTrackingService), INeedInitialize, IDisposable
{
    private const string OpenSettingsAction = "OpenSettings";
    private readonly List<IDisposable> _playerListeners = [];
    private BattleScreenViewModel _viewModel = null!;
    private DistrictId? _district;
    private bool _isEnabled;
    private long _enabledAt;

    public void Initialize()
    {
        _viewModel = windowModelsFactory.BuildFor<BattleScreenViewModel>(this);
        _viewModel.OpenSettings.AddListener(OpenSettings);
        signalObservable.Subscribe<SceneLoadedSignal>(OnSceneLoaded);
        signalObservable.Subscribe<SetLeaveButtonActiveSignal>(SetLeaveButtonActive);
        signalObservable.Subscribe<PlayerDistrictChangedSignal>(HandlePlayerDistrictChanged);
    }

    public void Dispose()
    {
        signalObservable.Unsubscribe<SceneLoadedSignal>(OnSceneLoaded);
        signalObservable.Unsubscribe<SetLeaveButtonActiveSignal>(SetLeaveButtonActive);
        signalObservable.Unsubscribe<PlayerDistrictChangedSignal>(HandlePlayerDistrictChanged);
        _playerListeners.DisposeAll();
    }

    public override void Enable()
    {
        if (_isEnabled) return;
        windowProvider.GetPopup<ResourcesPopupViewModel>(asSingle: true).SetCounterTo.Execute(ResourceType.Cash);
        base.Enable();
        heroSquadViewMediator.Enable();
        (_isEnabled, _enabledAt) = (true, Clock.Frame);
        _viewModel.Show.Execute(null);
        performanceService.SetIsBattleStarted(true);
        signalObservable.Subscribe<ShowHitsDamageSignal>(HandleShowHitsDamage);
        RefreshBattlePassButton(battlePassProvider.Get().LevelInfo.Level > 0);
        RefreshDistrictQuestButton();
        inputManager.States.OnSetState += HandleInputEvent;
        playerProvider.OnSpawnPlayer += ShowPlayer;
        if (playerProvider.Unit is { } player) ShowPlayer(player);
    }

    public override void Disable()
    {
        if (!_isEnabled) return;
        base.Disable();
        inputManager.States.OnSetState -= HandleInputEvent;
        playerProvider.OnSpawnPlayer -= ShowPlayer;
        _playerListeners.DisposeAll();
        heroSquadViewMediator.Disable();
        signalObservable.Unsubscribe<ShowHitsDamageSignal>(HandleShowHitsDamage);
        performanceService.SetIsBattleStarted(false);
        _isEnabled = false;
    }

    /// The hero in play has the largest face.
    private void ShowPlayer(IUnit player)
    {
        _playerListeners.DisposeAll();
        var model = _viewModel.PlayerHealthBarViewModel;
        model.Reset.Execute();
        model.Icon.Value = assetDatabase.GetSprite(characterProvider.Get((CharacterId)player.Stats.Preset.Id!).CharactersListIconId);
        model.Name.Value = player.Stats.Preset.Name.ToString();
        _playerListeners.Add(player.State.Health.Subscribe(_ => model.Health.Value = player.State.HealthNormalized));
        _playerListeners.Add(player.State.SkillEnergy.Subscribe(_ => model.Power.Value = player.State.GetSkillEnergyProgress()));
    }

    private void OpenSettings() => navigator.Show<SettingsPopupViewModel>(asSingle: true);

    private void HandleInputEvent(string action, ButtonState state, float duration)
    {
        // The same press may just have closed them.
        if (state == ButtonState.Press && action == OpenSettingsAction && Clock.Frame > _enabledAt) OpenSettings();
    }

    private void OnSceneLoaded(SceneLoadedSignal signal)
    {
        if (!signal.IsAdditive) _viewModel.SettingsButtonViewType.Value = SettingsButtonViewType.Default;
    }

    private void SetLeaveButtonActive(SetLeaveButtonActiveSignal signal) =>
        _viewModel.SettingsButtonViewType.Value = signal.Value ? SettingsButtonViewType.Leave : SettingsButtonViewType.Default;

    private void HandleShowHitsDamage(ShowHitsDamageSignal signal)
    {
        var hits = _viewModel.HitsDamageViewModel;
        hits.CanShow.Value = true;
        hits.MaxItemsCount.OnNext(signal.MaxItemsCount);
        hits.CurrentItemIndex.OnNext(signal.CurrentItemIndex);
        hits.DamageMultiplier.OnNext(signal.DamageMultiplier);
    }

    private void HandlePlayerDistrictChanged(PlayerDistrictChangedSignal signal)
    {
        _district = signal.NewDistrictId;
        if (_isEnabled) RefreshDistrictQuestButton();
    }

    private void RefreshBattlePassButton(bool isEnabled)
    {
        var pass = battlePassProvider.Get();
        _viewModel.BattlePassButtonViewModel.IsEnabled.Value = isEnabled;
        _viewModel.BattlePassButtonViewModel.IsHighlighted.Value = pass.GetSequence(BattlePassSequenceId.Free).CanCollectAnyRewards || pass.GetSequence(BattlePassSequenceId.Premium).CanCollectAnyRewards;
    }

    private void RefreshDistrictQuestButton()
    {
        var button = _viewModel.DistrictQuestButtonViewModel;
        button.IsHighlighted.Value = _district is { } district && districtQuestService.HasReward(district);
        button.IsEnabled.Value = !gameFeaturesConfiguration.IsByTimeInterstitialEnabled && _district is { } here && districtQuestService.IsButtonAvailable(here);
    }
}
