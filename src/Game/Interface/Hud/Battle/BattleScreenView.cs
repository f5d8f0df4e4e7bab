/*
 * Connects the battle HUD to one BattleScreenViewModel. OnBind does the wiring: values of the
 * model set what is visible, the dial and the clock text, clicks go back as commands of the model,
 * and the child views get their own view models. The clock text is the one value with state kept
 * here, the last minute written.
 */
using System.Globalization;

namespace Korrin.UI;

public sealed class BattleScreenView : ScreenViewBase<BattleScreenViewModel>
{
    /// <summary>
    /// A full turn of the dial takes a day: 360 degrees / 24 hours = 15.
    /// </summary>
    private const float DegreesAnHour = 15;
    private const float MenuFade = 0.3f;
    /// <summary>
    /// Starts at -1, which no time from 00:00 on gives, so the first time is written even at
    /// midnight.
    /// </summary>
    private int _shownMinute = -1;

    public required HitsDamageView HitsDamageView { get; init; }
    public required HeroSquadView HeroSquadView { get; init; }
    public required PlayerHealthBarView PlayerHealthBarView { get; init; }
    public required Button SettingsBtn { get; init; }
    public required Button SkillsBtn { get; init; }
    public required Button CashShopBtn { get; init; }
    public required Button BattlePassBtn { get; init; }
    public required Button DistrictQuestBtn { get; init; }
    public required Button LeaveBtn { get; init; }
    public required SceneObject YouCanLeave { get; init; }
    public required BattlePassButtonView BattlePassButtonView { get; init; }
    public required MainScreenDailyRewardView MainScreenDailyRewardBtn { get; init; }
    public required MainScreenOfferView MainScreenOfferBtn { get; init; }
    public required DistrictQuestButtonView DistrictQuestButton { get; init; }
    public required SceneObject TimeDial { get; init; }
    public required Transform TimeDialTransform { get; init; }
    public required Label TimeDialText { get; init; }
    public required SettingsToggleView DayTimeToggle { get; init; }

    /// Buttons that are hidden during a fight.
    public required UiGroup CalmMenu { get; init; }

    protected override void OnBind(BattleScreenViewModel model)
    {
        Follow(
            model.SettingsButtonViewType,
            type =>
            {
                // The two tests are opposites, so exactly one of the buttons is active; a new
                // member of the enum would show the settings button.
                LeaveBtn.SceneObject.IsActive = type == SettingsButtonViewType.Leave;
                SettingsBtn.SceneObject.IsActive = type != SettingsButtonViewType.Leave;
            }
        );
        Follow(
            model.IsInBattle,
            isInBattle =>
            {
                // This changes at once, while the fade takes 0.3 seconds, so buttons that are
                // still fading out at the start of a fight no longer react.
                CalmMenu.IsInteractive = !isInBattle;
                Tween.Fade(CalmMenu, isInBattle ? 0 : 1, MenuFade);
            }
        );
        Follow(model.IsShopOpen, isOpen => CashShopBtn.SceneObject.IsActive = isOpen);
        Follow(model.YouCanLeave, canLeave => YouCanLeave.IsActive = canLeave);
        Follow(model.TimeDialEnabled, isShown => TimeDial.IsActive = isShown);
        // The angle falls as the hours grow: 0 gives 90, 6 gives 0, 12 gives -90. 24 gives -270,
        // the same direction as 90, so the dial does not jump at midnight.
        Follow(model.CurrentTimeDial, hours => TimeDialTransform.LocalAngles = new(0, 0, 90 - hours * DegreesAnHour));
        Follow(model.CurrentTimeText, ShowTime);
        OnClick(SettingsBtn, model.OpenSettings);
        OnClick(SkillsBtn, model.OpenSkills);
        OnClick(CashShopBtn, model.OpenCashShop);
        OnClick(BattlePassBtn, model.OpenBattlePass);
        OnClick(LeaveBtn, model.LeaveArena);
        OnClick(DistrictQuestBtn, model.OpenDistrictQuest);
        Show(HitsDamageView, model.HitsDamageViewModel);
        Show(HeroSquadView, model.HeroSquadViewModel);
        Show(PlayerHealthBarView, model.PlayerHealthBarViewModel);
        Show(BattlePassButtonView, model.BattlePassButtonViewModel);
        Show(MainScreenDailyRewardBtn, model.DailyRewardViewModel);
        Show(MainScreenOfferBtn, model.OfferViewModel);
        Show(DistrictQuestButton, model.DistrictQuestButtonViewModel);
        Show(DayTimeToggle, model.DayTimeToggle);
    }

    protected override void OnMakeVisible() => HeroSquadView.MakeVisible();

    protected override void OnMakeInvisible() => HeroSquadView.MakeInvisible();

    /// The clock of the city moves every frame, but its text is written only once a minute.
    private void ShowTime(TimeSpan time)
    {
        // Counts minutes over the whole time and not within the hour, so 13:05 (785) and 14:05
        // (845) differ. The cast drops the seconds.
        var minute = (int)time.TotalMinutes;
        if (minute == _shownMinute)
            return;
        _shownMinute = minute;
        // The text needs five of the eight characters, and the buffer on the stack spares a string
        // for each minute. The format leaves out whole days, so 24:00 is written as 00:00.
        Span<char> text = stackalloc char[8];
        if (time.TryFormat(text, out var length, @"hh\:mm", CultureInfo.InvariantCulture))
            TimeDialText.SetText(text[..length]);
    }
}
