using R3;

namespace Korrin.UI;

public enum SettingsButtonViewType
{
    Default,
    Leave,
}

/// The screen that is open while the player roams and fights.
public sealed class BattleScreenViewModel : ScreenViewModelBase
{
    public HitsDamageViewModel HitsDamageViewModel { get; } = new();
    public HeroSquadViewModel HeroSquadViewModel { get; } = new();
    public PlayerHealthBarViewModel PlayerHealthBarViewModel { get; } = new();
    public BattlePassButtonViewModel BattlePassButtonViewModel { get; } = new();
    public DistrictQuestButtonViewModel DistrictQuestButtonViewModel { get; } = new();
    public MainScreenDailyRewardViewModel DailyRewardViewModel { get; } = new();
    public MainScreenOfferViewModel OfferViewModel { get; } = new();
    public ReactiveProperty<SettingsButtonViewType> SettingsButtonViewType { get; } = new();

    /// False while another main window is open instead.
    public bool IsOpen { get; set; }
    public ReactiveProperty<bool> IsInBattle { get; } = new();
    public ReactiveProperty<bool> IsShopOpen { get; } = new();

    /// True when the arena has already paid a prize, so that the player can leave with it.
    public ReactiveProperty<bool> YouCanLeave { get; } = new();
    public ReactiveProperty<bool> TimeDialEnabled { get; } = new();

    /// Hours, from 0 to 24.
    public ReactiveProperty<float> CurrentTimeDial { get; } = new();
    public ReactiveProperty<TimeSpan> CurrentTimeText { get; } = new();

    /// Switches between day and night; on at night.
    public SettingsToggleViewModel DayTimeToggle { get; } = new();
    public IActionCommand OpenSettings { get; } = new ActionCommand();
    public IActionCommand OpenSkills { get; } = new ActionCommand();
    public IActionCommand OpenCashShop { get; } = new ActionCommand();
    public IActionCommand OpenBattlePass { get; } = new ActionCommand();
    public IActionCommand OpenDistrictQuest { get; } = new ActionCommand();
    public IActionCommand LeaveArena { get; } = new ActionCommand();
}
