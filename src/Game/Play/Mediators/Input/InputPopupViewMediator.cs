using R3;

namespace Korrin.UI.ViewMediators;

/// Connects the controls on the screen with the hero in both directions: which skills there are, and how ready they are. Each subject has a
/// file of its own: buttons, recharging, energy for flying, and the wheel.
public sealed partial class InputPopupViewMediator(
    IWindowModelsFactory windowModelsFactory,
    IInputManager inputManager,
    IConfigProviderService configProviderService,
    IPlayerProvider playerProvider,
    ICameraManager cameraManager,
    IGameSettingsConfiguration gameSettingsConfiguration,
    IHeroSenseConfiguration heroSenseConfiguration,
    IRotationInput rotationInput,
    ISignalObservable signalObservable,
    IButtonVisibilityConfiguration buttonVisibilityConfiguration,
    IAssetDatabase assetDatabase,
    IGameFeaturesConfiguration gameFeaturesConfiguration,
    ICharacterFlyEnergyController characterFlyEnergyController,
    RewardedAdProcessingUiWrapper rewardedAdProcessingUiWrapper,
    IPerformanceTrackingMonitor performance,
    IUiNotificationService notifications,
    UnitsSpacing spacing,
    IHeroesSquadService squad
) : IViewMediator, INeedInitialize, ITick, IDisposable
{
    private const string FatalityFamilyName = "Ultimate";
    private const string SwingFamilyName = "WebSwing";
    private const string HeroSenseAction = "HeroSense";

    private readonly List<IDisposable> _listeners = [];
    private readonly List<IDisposable> _playerDisposables = [];
    private InputPopupViewModel _inputViewModel = null!;
    private IUnit? _player;
    private bool _isActive;
    private string _device = "";

    private UnitsSkillsDictionary? SkillsDictionary => configProviderService.Get<UnitsSkillsDictionary>();

    public void Initialize()
    {
        var model = _inputViewModel = windowModelsFactory.BuildFor<InputPopupViewModel>(this);
        model.OnHeroSenseButtonClick.AddListener(HeroSenseButtonClick);
        model.PlayHaptic.AddListener(PlayHaptic);
        model.RefreshButtonsVisibility.AddListener(RefreshButtonsVisibility);
        model.SetCurrentEnergyOnSkillButton.AddListener(SetCurrentEnergyOnSkillButton);
        model.SetActiveEnergyRestoreAdsButton.AddListener(SetActiveEnergyRestoreAdsButton);
        model.RestoreEnergySkillButton.AddListener(ResetFlyEnergySkillButton);
        model.VehicleInput.LeaveCar.AddListener(OnPlayerLeaveCar);
        model.GetOff.AddListener(() => _player?.State.SetSelectedMount(null));
        model.EnableSingleActionButton.AddListener(EnableSingleActionButton);
        model.DisableSingleActionButton.AddListener(DisableSingleActionButton);
        signalObservable.Subscribe<ReleaseInputSignal>(ReleaseInput);
        signalObservable.Subscribe<HeroSenseActivatedSignal>(NodHeroSenseButton);
        signalObservable.Subscribe<PlayerSkillsUpdatedSignal>(ForceRefreshActiveSkillButtons);
        signalObservable.Subscribe<CharacterSkillObtainedSignal>(HandleCharacterSkillObtained);
        inputManager.States.OnSetState += HandleSpinnerKeys;
        inputManager.States.OnSetState += ExplainEmptyFinish;
        inputManager.States.OnSetState += ExplainMissingSwing;
        ResetSkillsViewVariant();
    }

    public void Dispose()
    {
        inputManager.States.OnSetState -= HandleSpinnerKeys;
        inputManager.States.OnSetState -= ExplainEmptyFinish;
        inputManager.States.OnSetState -= ExplainMissingSwing;
        signalObservable.Unsubscribe<ReleaseInputSignal>(ReleaseInput);
        signalObservable.Unsubscribe<HeroSenseActivatedSignal>(NodHeroSenseButton);
        signalObservable.Unsubscribe<PlayerSkillsUpdatedSignal>(ForceRefreshActiveSkillButtons);
        signalObservable.Unsubscribe<CharacterSkillObtainedSignal>(HandleCharacterSkillObtained);
    }

    public void Enable()
    {
        if (_isActive)
            return;
        _inputViewModel.Show.Execute(null);
        _inputViewModel.JoystickPosition.Value = gameSettingsConfiguration.JoystickPosition;
        _listeners.Add(_inputViewModel.Direction.Subscribe(_ => Move()));
        _listeners.Add(_inputViewModel.HeightControlValue.Subscribe(_ => Move()));
        _listeners.Add(_inputViewModel.IsMovementJoystickTouched.Subscribe(_ => Move()));
        _listeners.Add(
            performance.IsPerformanceTrackingDataDisplayed.Subscribe(isShown =>
            {
                _inputViewModel.IsPerformanceTrackingDataEnabled.Value = isShown;
                if (isShown)
                    _device = $"{new DeviceTrackingData()}";
            })
        );
        SetPlayer(playerProvider.Unit);
        playerProvider.OnSpawnPlayer += SetPlayer;
        _inputViewModel.OnUpdateView.AddListener(PlaySpinnerHaptic);
        _isActive = true;
    }

    public void Disable()
    {
        if (!_isActive)
            return;
        inputManager.ReleaseButtons();
        _inputViewModel.OnUpdateView.RemoveListener(PlaySpinnerHaptic);
        _isActive = false;
        inputManager.Input.Value = InputData.Zero;
        _listeners.DisposeAll();
        StopAllDisplays();
        ClearPlayer();
        playerProvider.OnSpawnPlayer -= SetPlayer;
    }

    public void Tick()
    {
        if (!_isActive)
            return;
        cameraManager.IsControlledByJoystick = rotationInput.IsScreenTouched.CurrentValue;
        if (performance.IsPerformanceTrackingDataDisplayed.Value)
            _inputViewModel.PerformanceTrackingData.Value =
                $"{performance.GetTracking(PerformanceTrackingMonitor.CampaignMissionTracker)}\n{_device}";
        _inputViewModel.IsHeroSenseReady.Value = AreSensesReady();
        LookAfterNextButton();
        Drive();
    }

    private bool AreSensesReady()
    {
        var skills = _player?.CombatManager.ActiveSkills?.AllSkills ?? [];
        for (var i = 0; i < skills.Count; i++)
            if (skills[i].Family == HeroSenseAction)
                return skills[i].HasCharges;
        return true;
    }

    private static void PlaySpinnerHaptic() => HapticPlayback.PlayPreset(HapticPresetType.LightImpact);

    private void Move() =>
        inputManager.Input.Value = new(
            _inputViewModel.Direction.Value,
            _inputViewModel.HeightControlValue.Value,
            _inputViewModel.IsMovementJoystickTouched.Value
        );

    private void SetPlayer(IUnit? player)
    {
        ClearPlayer();
        if ((_player = player) is null)
            return;
        RefreshActiveSkillsButtons();
        player!.Events.Subscribe<ActiveSkillLaunchedSignal>(HandleActiveSkillLaunchResponse);
        player.Events.Subscribe<PassiveSkillLaunchResponseSignal>(HandlePassiveSkillLaunchResponse);
        player.Events.Subscribe<HighlightLaunchResponseSignal>(ShowHeroSense);
        _playerDisposables.Add(player.State.SkillEnergy.Subscribe(_ => SkillEnergyChanged()));
        _playerDisposables.Add(player.State.Attributes.Subscribe(UnitAttributesUtility.FloatInAir, HandleFloatInAirChanged));
        // Heroes who fly have skills for up and down, and so buttons for them. Flying mounts have none: they need the height control.
        _playerDisposables.Add(
            player.State.Attributes.Subscribe(
                UnitAttributesUtility.MountedFlying,
                isFlying => _inputViewModel.IsHeightControlEnabled.Value = isFlying
            )
        );
        _playerDisposables.Add(player.State.Attributes.Subscribe(UnitAttributesUtility.Mounted, SetMounted));
        _playerDisposables.Add(player.State.Attributes.Subscribe(UnitAttributesUtility.IsOnVehicle, SetOnVehicle));
        _playerDisposables.Add(player.State.Attributes.Subscribe(UnitAttributesUtility.Indoor, _ => UpdateFlyButtonsVisibilityByIndoor()));
        if (player.CombatManager.ActiveSkills is not { } skills)
            return;
        skills.OnAddSkill += OnSkillsChanged;
        skills.OnRemoveSkill += OnSkillsChanged;
    }

    private void ClearPlayer()
    {
        if (_player is not { } player)
            return;
        player.Events.Unsubscribe<ActiveSkillLaunchedSignal>(HandleActiveSkillLaunchResponse);
        player.Events.Unsubscribe<PassiveSkillLaunchResponseSignal>(HandlePassiveSkillLaunchResponse);
        player.Events.Unsubscribe<HighlightLaunchResponseSignal>(ShowHeroSense);
        if (player.CombatManager.ActiveSkills is { } skills)
        {
            skills.OnAddSkill -= OnSkillsChanged;
            skills.OnRemoveSkill -= OnSkillsChanged;
        }
        _playerDisposables.DisposeAll();
        ClearSkillCollections();
        _inputViewModel.Clear.Execute();
        _inputViewModel.IsSpinnerSelectorOn.Value = false;
        _selectedSpinnerSkillFamilyBeforeFlight = null;
        _isPlayerFloatInAir = false;
        SetOnVehicle(false);
        ResetHeroSenseButton();
        _inputViewModel.IsMounted.Value = false;
        _player = null;
        _inputViewModel.IsHeightControlEnabled.Value = false;
    }

    private void SetMounted(bool isMounted)
    {
        _inputViewModel.IsMounted.Value = isMounted;
        UpdateSpinnerSelectorVisibility();
    }

    private void OnSkillsChanged(IActiveSkill _) => RefreshActiveSkillsButtons();

    private void HeroSenseButtonClick()
    {
        inputManager.Press(HeroSenseAction);
        inputManager.Release(HeroSenseAction);
    }

    private void ShowHeroSense(HighlightLaunchResponseSignal signal)
    {
        if (signal.Response is HighlightType.OnHighlightIcon or HighlightType.OffHighlightIcon)
            _inputViewModel.IsHeroSenseButtonActive.Value = signal.Response == HighlightType.OnHighlightIcon;
        else
            _inputViewModel.IsHeroSenseButtonAnimationPlayed.Value = signal.Response == HighlightType.PlayHighlightedAnimation;
    }

    private void PlayHaptic()
    {
        if (heroSenseConfiguration.IsVibrationEnabled)
            HapticPlayback.PlayPreset((HapticPresetType)heroSenseConfiguration.HapticPresetType);
    }

    private void ReleaseInput() => _inputViewModel.ReleaseInput.Execute();

    private void NodHeroSenseButton() => _inputViewModel.NodHeroSenseButton.Execute();

    /// The next hero's sense begins anew: it knows nothing of what the last one's has shown.
    private void ResetHeroSenseButton()
    {
        _inputViewModel.IsHeroSenseButtonAnimationPlayed.Value = false;
        _inputViewModel.IsHeroSenseButtonActive.Value = false;
    }
}
