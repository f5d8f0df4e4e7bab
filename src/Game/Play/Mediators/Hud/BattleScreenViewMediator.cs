using R3;

namespace Korrin.UI.ViewMediators;

/// What stays on the screen while the player roams: the hero in play, the squad, the hits of a series, and the ways to other windows.
public sealed class BattleScreenViewMediator(
    IWindowModelsFactory windowModelsFactory,
    IUINavigator navigator,
    IPerformanceService performanceService,
    ISignalObservable signalObservable,
    IViewNavigationTrackingService viewNavigationTrackingService,
    IWindowProvider windowProvider,
    HeroSquadViewMediator heroSquadViewMediator,
    IInputManager inputManager,
    IGameFeaturesConfiguration gameFeaturesConfiguration,
    IDistrictQuestService districtQuestService,
    IPlayerProvider playerProvider,
    ICharacterProvider characterProvider,
    IAssetDatabase assetDatabase,
    IDistrictIdProvider districtIdProvider,
    ITimeModeProvider timeModeProvider,
    IBattlePassProvider battlePassProvider,
    IDailyRewardSequenceProvider dailyRewardSequenceProvider,
    HeroInks inks,
    IGameStateStorage gameStateStorage,
    IDateTimeProvider dateTimeProvider,
    IShopAdsConfiguration shopAdsConfiguration,
    ISignalObserver signals,
    IVisualNotificationsService notifications
) : ViewNavigationTrackingMediator(viewNavigationTrackingService), INeedInitialize, IDisposable
{
    private const string OpenSettingsAction = "OpenSettings";
    private const string OpenWishesAction = "OpenWishes";
    private const string OpenShopAction = "OpenShop";
    private const string Placement = "BattleScreen";
    private readonly List<IDisposable> _playerListeners = [];
    private readonly List<IDisposable> _timeListeners = [];
    private readonly CoroutineContainer _waitingForTime = new();
    private readonly CoroutineContainer _waitingForOffer = new();
    private BattleScreenViewModel _viewModel = null!;
    private bool _isEnabled;

    public void Initialize()
    {
        _viewModel = windowModelsFactory.BuildFor<BattleScreenViewModel>(this);
        _viewModel.OpenSettings.AddListener(OpenSettings);
        _viewModel.OpenDistrictQuest.AddListener(OpenDistrictQuest);
        _viewModel.OpenCashShop.AddListener(OpenCashShop);
        _viewModel.OpenBattlePass.AddListener(OpenBattlePass);
        _viewModel.OfferViewModel.ClickToOffer.AddListener(OpenOffer);
        _viewModel.DailyRewardViewModel.Click.AddListener(OpenDaily);
        _viewModel.DailyRewardViewModel.UpdateTimer.AddListener(ShowDailyReward);
        _viewModel.DayTimeToggle.Click.AddListener(ChangeTime);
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
        if (_isEnabled)
            return;
        windowProvider.GetPopup<ResourcesPopupViewModel>(asSingle: true).SetCounterTo.Execute(ResourceType.Cash);
        base.Enable();
        heroSquadViewMediator.Enable();
        _isEnabled = true;
        _viewModel.Show.Execute(null);
        performanceService.SetIsBattleStarted(true);
        signalObservable.Subscribe<ShowHitsDamageSignal>(HandleShowHitsDamage);
        signalObservable.Subscribe<HighlightBattlePassButtonSignal>(RefreshMetaButtons);
        signalObservable.Subscribe<MainMissionCompleteSignal>(RefreshMetaButtons);
        RefreshMetaButtons();
        RefreshDistrictQuestButton();
        inputManager.States.OnSetState += HandleInputEvent;
        playerProvider.OnSpawnPlayer += ShowPlayer;
        if (playerProvider.Unit is { } player)
            ShowPlayer(player);
        _waitingForTime.Start(ShowTime());
        _waitingForOffer.Start(WaitForOffer());
    }

    public override void Disable()
    {
        if (!_isEnabled)
            return;
        base.Disable();
        inputManager.States.OnSetState -= HandleInputEvent;
        playerProvider.OnSpawnPlayer -= ShowPlayer;
        _playerListeners.DisposeAll();
        _waitingForTime.Stop();
        _waitingForOffer.Stop();
        _timeListeners.DisposeAll();
        heroSquadViewMediator.Disable();
        signalObservable.Unsubscribe<ShowHitsDamageSignal>(HandleShowHitsDamage);
        signalObservable.Unsubscribe<HighlightBattlePassButtonSignal>(RefreshMetaButtons);
        signalObservable.Unsubscribe<MainMissionCompleteSignal>(RefreshMetaButtons);
        performanceService.SetIsBattleStarted(false);
        _isEnabled = false;
    }

    /// The hero in play has the largest face.
    private void ShowPlayer(IUnit player)
    {
        _playerListeners.DisposeAll();
        var model = _viewModel.PlayerHealthBarViewModel;
        model.Reset.Execute();
        Accent.Ink.Value = inks.Of((CharacterId)player.Stats.Preset.Id!);
        model.Icon.Value = assetDatabase.GetSprite(characterProvider.Get((CharacterId)player.Stats.Preset.Id!).CharactersListIconId);
        model.Name.Value = player.Stats.Preset.Name.ToString();
        _playerListeners.Add(player.State.Health.Subscribe(_ => model.Health.Value = player.State.HealthNormalized));
        _playerListeners.Add(player.State.InBattle.Subscribe(isInBattle => _viewModel.IsInBattle.Value = isInBattle));
        _playerListeners.Add(player.State.SkillEnergy.Subscribe(_ => model.Power.Value = player.State.GetSkillEnergyProgress()));
    }

    /// Where the hours go by, a clock tells them.
    private Routine ShowTime()
    {
        _viewModel.TimeDialEnabled.Value = false;
        yield return Wait.Until(() => timeModeProvider.TimeModeSystem is ContinuousTimeModeSystem);
        var city = (ContinuousTimeModeSystem)timeModeProvider.TimeModeSystem!;
        _viewModel.TimeDialEnabled.Value = true;
        _timeListeners.Add(
            city.CurrentTime.Subscribe(time =>
            {
                _viewModel.CurrentTimeDial.Value = (float)time.TimeOfDay.TotalHours;
                _viewModel.CurrentTimeText.Value = time.TimeOfDay;
            })
        );
        _timeListeners.Add(city.DayTimeMode.Subscribe(mode => _viewModel.DayTimeToggle.IsEnable.Value = mode == TimeMode.Night));
    }

    private void OpenDistrictQuest() => windowProvider.GetPopup<DistrictQuestViewModel>(asSingle: true).TryShow.Execute(null);

    private void ChangeTime() =>
        timeModeProvider.TimeModeSystem?.SetTimeMode(
            timeModeProvider.TimeModeSystem.ActiveTimeMode == TimeMode.Day ? TimeMode.Night : TimeMode.Day
        );

    private void OpenCashShop() => windowProvider.GetPopup<ShopPopupViewModel>(asSingle: true).TryShow.Execute(null);

    private void OpenOffer() =>
        windowProvider.GetPopup<ShopPopupViewModel>(asSingle: true).ShowOffer(shopAdsConfiguration.OfferId.ToString()!);

    /// The sea chest washes up again.
    private Routine WaitForOffer()
    {
        _viewModel.OfferViewModel.TimeLeft.Value = "common_button/Free";
        while (true)
        {
            var isThere =
                _viewModel.IsShopOpen.Value && gameStateStorage.Get().ShopState.AdRefreshTime <= dateTimeProvider.UtcNow.ToLocalTime();
            if (isThere && !_viewModel.OfferViewModel.IsActive.Value)
                signals.Fire(new SupporterGiftAnalyticSignal());
            _viewModel.OfferViewModel.IsActive.Value = isThere;
            yield return Wait.RealSeconds(1);
        }
    }

    private void OpenBattlePass()
    {
        windowProvider.GetScreen<BattlePassScreenModel>().OpenedFrom.OnNext(Placement);
        navigator.Show<BattlePassScreenModel>();
    }

    private void OpenDaily()
    {
        var popup = windowProvider.GetPopup<DailyRewardsPopupViewModel>(asSingle: true);
        popup.OpeningReason = OpeningReasonType.Manual;
        popup.TryShow.Execute(null);
    }

    /// Gifts, the logbook and the shop wait until the player knows their way.
    private void RefreshMetaButtons()
    {
        var battlePass = battlePassProvider.Get();
        var button = _viewModel.BattlePassButtonViewModel;
        button.IsEnabled.Value = battlePass.IsUnlocked;
        button.IsHighlighted.Value =
            battlePass.GetSequence(BattlePassSequenceId.Free).CanCollectAnyRewards
            || battlePass.GetSequence(BattlePassSequenceId.Premium).CanCollectAnyRewards;
        _viewModel.IsShopOpen.Value = battlePass.IsUnlocked;
        ShowDailyReward();
        _viewModel.DailyRewardViewModel.StartTimer.Execute();
    }

    private void ShowDailyReward()
    {
        var model = _viewModel.DailyRewardViewModel;
        var sequence = dailyRewardSequenceProvider.Get(DailyRewardSequenceId.Weekly);
        model.IsActive.Value = _viewModel.IsShopOpen.Value && !sequence.IsAllRewardsCollected;
        model.IsReady.Value = sequence.HasRewardToCollect;
        model.TimeLeft.Value = sequence.RemainingTime;
        notifications.SetAmount(VisualNotificationsList.WeeklyDailyRewardAvailable, model.IsActive.Value && model.IsReady.Value ? 1 : 0);
    }

    private void OpenSettings() => navigator.Show<SettingsPopupViewModel>(asSingle: true);

    private void HandleInputEvent(string action, ButtonState state, float duration)
    {
        // While the game stands still, the key belongs to the window that stopped it.
        if (state != ButtonState.Press || Clock.Delta <= 0)
            return;
        if (action == OpenSettingsAction)
            OpenSettings();
        else if (action == OpenShopAction && _viewModel.IsShopOpen.Value)
            OpenCashShop();
        else if (action == OpenWishesAction && _viewModel.DistrictQuestButtonViewModel.IsEnabled.Value)
            OpenDistrictQuest();
    }

    private void OnSceneLoaded(SceneLoadedSignal signal)
    {
        if (!signal.IsAdditive)
            _viewModel.SettingsButtonViewType.Value = SettingsButtonViewType.Default;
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

    private void HandlePlayerDistrictChanged()
    {
        if (_isEnabled)
            RefreshDistrictQuestButton();
    }

    private void RefreshDistrictQuestButton()
    {
        var button = _viewModel.DistrictQuestButtonViewModel;
        var district = districtIdProvider.PlayerCurrentDistrictId;
        button.IsHighlighted.Value = districtQuestService.HasReward(district);
        button.IsEnabled.Value = !gameFeaturesConfiguration.IsByTimeInterstitialEnabled && districtQuestService.IsButtonAvailable(district);
    }
}
