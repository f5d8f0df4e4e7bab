/*
 * Connects the controls of the settings window with the services that own the values. Initialize
 * builds the model, attaches the handlers and fills in the languages, version and sliders; it must
 * run first, because it also ties the window's TryShow and Hide to this mediator. Each OnEnable
 * reads again what may have changed meanwhile and subscribes to the sliders, and OnDisable ends
 * those subscriptions. The toggles share one path: Switch stores a refresh action in _switches,
 * and ShowSwitches runs them all.
 */
using R3;

namespace Korrin.UI.ViewMediators;

/// Fills the settings. Each control shows and changes a value of another service, which is why there are so many of them.
public sealed class SettingsPopupViewMediator(
    IGameStateStorage gameStateStorage,
    IWindowModelsFactory windowModelsFactory,
    IUINavigator navigator,
    IConfigProviderService configProviderService,
    IViewNavigationTrackingService viewNavigationTrackingService,
    IMissionRestartService missionRestartService,
    IPauseService pauseService,
    ILanguageSettingsConfiguration languageSettingsConfiguration,
    IAppBuildInfoProvider appBuildInfoProvider,
    IGameConfigVersionProvider configVersionProvider,
    LanguageController languageController,
    IDevelopmentSettings developmentSettings,
    ICommunityLinkConfiguration communityLinkConfiguration,
    IPerformanceService performanceService,
    DynamicQualityController dynamicQuality,
    IMusicManager musicManager,
    ISoundsManager soundsManager,
    FullScreen fullScreen,
    HeroesTeamManager heroesTeam,
    IAutoBattleManager autoBattle,
    IGameplayActivityProvider activities,
    SideQuestsController jobs
) : AbstractStandstillMediator(viewNavigationTrackingService, pauseService), INeedInitialize
{
    private const string LanguageName = "Languages";

    /// <summary>
    /// Slider subscriptions, held only while the window is enabled; DisposeAll also empties the
    /// list, so the next opening starts afresh.
    /// </summary>
    private readonly List<IDisposable> _listeners = [];
    /// <summary>
    /// One refresh action per toggle, added in Initialize and kept across openings.
    /// </summary>
    private readonly List<Action> _switches = [];
    private SettingsPopupViewModel _viewModel = null!;

    /// <summary>
    /// Looked up at each use, so a link follows the config held at the moment of the click. Without
    /// a config an empty ServiceData takes its place, so callers need no null check.
    /// </summary>
    private ServiceData Pages => configProviderService.Get<ServiceData>() ?? new();

    public void Initialize()
    {
        var model = _viewModel = windowModelsFactory.BuildFor<SettingsPopupViewModel>(this);
        model.Back.AddListener(() => navigator.Back());
        Switch(model.MusicToggle, () => musicManager.Enabled, isOn => musicManager.Enabled = isOn);
        Switch(model.SoundsToggle, () => soundsManager.Enabled, isOn => soundsManager.Enabled = isOn);
        Switch(model.VibroToggle, () => HapticPlayback.Enabled, isOn => HapticPlayback.Enabled = isOn);
        Switch(model.FullScreenToggle, () => fullScreen.IsOn, isOn => fullScreen.IsOn = isOn);
        // The assignment is itself the argument: the setting changes first, then Analytics
        // receives the value that was assigned.
        Switch(model.HeroesPartyToggle, () => heroesTeam.IsEnabled, isOn => Analytics.HeroesPartyToggled(heroesTeam.IsEnabled = isOn));
        Switch(model.AutoBattleToggle, () => autoBattle.IsEnabled, isOn => Analytics.AutoBattleToggled(autoBattle.IsEnabled = isOn));
        model.SetQualityLevel.AddListener(SetQualityLevel);
        model.RestartMission.AddListener(RestartMission);
        model.Quit.AddListener(App.Quit);
        model.ShowPrivacyPolicy.AddListener(() => WebPage.Open(Pages.PrivacyUrl));
        model.OpenFacebookUrl.AddListener(() => WebPage.Open(Pages.FacebookUrl));
        model.OpenInstagramUrl.AddListener(() => WebPage.Open(Pages.InstagramUrl));
        model.OpenTelegramUrl.AddListener(() => WebPage.Open(Pages.TelegramUrl));
        model.OpenDiscordUrl.AddListener(() => WebPage.Open(communityLinkConfiguration.DiscordUrl));
        model.IsQualityLevelEnabled.Value = true;
        model.Version.Value =
            $"Game: {GameVersion.Current}.{appBuildInfoProvider.GetBuildNumber()} Config: {configVersionProvider.GetVersion()} Commit: {appBuildInfoProvider.GetCommitHash()}";
        model.PlayerNickname = $"user name: {gameStateStorage.Get().Player.Nickname}";
        AddLanguages();
        model.MoveSpeedScale.Range.Value = new(0, 1);
        model.CameraSensitivityScale.Range.Value = new(DevelopmentSettings.SlowestLook, 2);
        // Filled before OnEnable subscribes, because a reactive property hands its current value
        // to a new subscriber at once, and that value is written straight into
        // developmentSettings.
        model.MoveSpeedScale.Value.Value = developmentSettings.UnitsSpeed;
        model.CameraSensitivityScale.Value.Value = developmentSettings.CameraSensitivity;
    }

    protected override void OnEnable()
    {
        _viewModel.Show.Execute(null);
        // Decided at each opening and not in Initialize, since the config behind Pages may have
        // changed by then.
        _viewModel.HasPrivacyPolicy.Value = !string.IsNullOrEmpty(Pages.PrivacyUrl);
        _viewModel.HasRumble.Value = HapticPlayback.IsFelt;
        ShowSwitches();
        Screen.Resized += ShowSwitches; // a key may have turned the full screen on or off
        ShowQualityLevel();
        _listeners.Add(_viewModel.MoveSpeedScale.Value.Subscribe(speed => developmentSettings.UnitsSpeed = speed));
        _listeners.Add(
            _viewModel.CameraSensitivityScale.Value.Subscribe(sensitivity => developmentSettings.CameraSensitivity = sensitivity)
        );
    }

    protected override void OnDisable()
    {
        // Pairs with the += in OnEnable. Without it a closed window would go on refreshing, and
        // each opening would add one more call per resize.
        Screen.Resized -= ShowSwitches;
        _listeners.DisposeAll();
    }

    private void ShowSwitches()
    {
        foreach (var show in _switches)
            show();
    }

    /// The name of a language in that language.
    private static string NameOf(string language) => Texts.Find(LanguageName, language) ?? language;

    /// Connects a switch with a setting. Other code may change the setting, too, so the switch is updated whenever the window opens.
    private void Switch(SettingsToggleViewModel toggle, Func<bool> isOn, Action<bool> turn)
    {
        _switches.Add(Show);
        toggle.Click.AddListener(() =>
        {
            // The new value is the opposite of the setting, not of what the toggle displays, so an
            // outdated toggle cannot turn it the wrong way. With music on, isOn() gives true,
            // turn(false) runs, and Show then reads false.
            turn(!isOn());
            Show();
        });

        // Reads the setting back instead of trusting the requested value, so the toggle shows what
        // the service really holds.
        void Show() => toggle.IsEnable.Value = isOn();
    }

    /// <summary>
    /// Runs once, from Initialize, because it appends to the button list without clearing it. A
    /// language without a text for its name is labelled with its own key.
    /// </summary>
    private void AddLanguages()
    {
        foreach (var language in languageSettingsConfiguration.Languages)
        {
            var button = new SetLanguageButtonViewModel
            {
                Language = { Value = language },
                LanguageLabel = { Value = NameOf(language) },
                IsSelected = { Value = language == languageController.Language },
            };
            button.Select.AddListener(SelectLanguage);
            _viewModel.LanguageSelector.LanguageButtons.Add(button);
        }
        _viewModel.CurrentLanguage.Value = NameOf(languageController.Language);
    }

    private void SelectLanguage(string language)
    {
        languageController.SetLanguage(language);
        _viewModel.CurrentLanguage.Value = NameOf(language);
        // Goes through all buttons, so the former choice is cleared in the same pass that marks
        // the new one. The labels can stay, as each language is named in itself.
        foreach (var button in _viewModel.LanguageSelector.LanguageButtons)
            button.IsSelected.Value = button.Language.Value == language;
    }

    private void SetQualityLevel(int level)
    {
        // Automatic stands for having no choice. The stored choice is forgotten first, and only
        // then is the dynamic stage updated, so the old choice no longer counts; any other number
        // is cast to a QualityLevel.
        if (level == SettingsPopupViewModel.Automatic)
        {
            performanceService.ForgetQualityChoice();
            dynamicQuality.UpdateDynamicQualityStage();
        }
        else
            performanceService.ChooseQualityLevel((QualityLevel)level);
        ShowQualityLevel();
    }

    /// <summary>
    /// Turns the service's state back into the number used by the window: the current level if the
    /// player chose one, otherwise Automatic, even though some level is in force then, too.
    /// </summary>
    private void ShowQualityLevel() =>
        _viewModel.QualityLevel.Value = performanceService.IsQualityChosen
            ? (int)performanceService.CurrentQualityLevel
            : SettingsPopupViewModel.Automatic;

    /// Restarting a side mission does not touch the main story.
    private void RestartMission()
    {
        // The settings are left before anything restarts, so the restart does not begin underneath
        // them.
        navigator.Back();
        if (
            activities.Running.LastOrDefault(type => type is GameplayActivityType.MainQuests or GameplayActivityType.SideQuests)
            == GameplayActivityType.SideQuests
        )
            jobs.BeginAgain();
        else
            missionRestartService.InitiateRestart();
    }
}
