using R3;

namespace Korrin.UI;

public sealed class SettingsPopupViewModel : PopupViewModelBase
{
    /// Means that the game chooses the level.
    public const int Automatic = -1;

    public SettingsToggleViewModel SoundsToggle { get; } = new();
    public SettingsToggleViewModel MusicToggle { get; } = new();
    public SettingsToggleViewModel VibroToggle { get; } = new();
    public SettingsToggleViewModel FullScreenToggle { get; } = new();

    /// Lets other heroes of the squad fight beside the player.
    public SettingsToggleViewModel HeroesPartyToggle { get; } = new();
    public SettingsToggleViewModel AutoBattleToggle { get; } = new();
    public SliderViewModel MoveSpeedScale { get; } = new();
    public SliderViewModel CameraSensitivityScale { get; } = new();
    public SelectLanguagePanelViewModel LanguageSelector { get; } = new();
    public ReactiveProperty<string> Version { get; } = new("");
    public ReactiveProperty<string> CurrentLanguage { get; } = new("");

    /// The level that the player has chosen, or `Automatic`.
    public ReactiveProperty<int> QualityLevel { get; } = new(Automatic);
    public ReactiveProperty<bool> IsQualityLevelEnabled { get; } = new();

    /// True while there is a gamepad that can vibrate.
    public ReactiveProperty<bool> HasRumble { get; } = new();
    public ReactiveProperty<bool> HasPrivacyPolicy { get; } = new();
    public string PlayerNickname { get; set; } = "";
    public IActionCommand ShowPrivacyPolicy { get; } = new ActionCommand();
    public IActionCommand HideLanguagesView { get; } = new ActionCommand();
    public IActionCommand RestartMission { get; } = new ActionCommand();
    public IActionCommand Quit { get; } = new ActionCommand();
    public IActionCommand OpenFacebookUrl { get; } = new ActionCommand();
    public IActionCommand OpenInstagramUrl { get; } = new ActionCommand();
    public IActionCommand OpenTelegramUrl { get; } = new ActionCommand();
    public IActionCommand OpenDiscordUrl { get; } = new ActionCommand();
    public IActionCommand Back { get; } = new ActionCommand();
    public INotifyCommand<int> SetQualityLevel { get; } = new NotifyCommand<int>();
}
