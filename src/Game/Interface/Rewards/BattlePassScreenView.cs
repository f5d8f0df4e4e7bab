using System.Globalization;
using R3;

namespace Korrin.UI;

/// The logbook: every page has one reward above the line and one below it.
public sealed class BattlePassScreenModel : ScreenViewModelBase
{
    public IActionCommand Close { get; } = new ActionCommand();

    /// The rewards above the line, page by page.
    public ReactiveList<BattlePassScreenElementModel> TopElements { get; } = new();
    public ReactiveList<BattlePassScreenElementModel> BottomElements { get; } = new();

    /// The level, the experience within it, the experience that it needs, and whether it is the last level.
    public INotifyCommand<int, int, int, bool> SetExperience { get; } = new NotifyCommand<int, int, int, bool>();

    /// The progress through all pages, from 0 to 1.
    public ReactiveProperty<float> MiddleSliderValue { get; } = new();

    /// Scrolls from the last page back to the first, to show which rewards there are.
    public IActionCommand FirstShow { get; } = new ActionCommand();

    /// Brings a page into view.
    public INotifyCommand<int> SnapToCurrentElement { get; } = new NotifyCommand<int>();

    /// Tells a player who pressed a locked page's reward how to unlock it.
    public IActionCommand ShowTip { get; } = new ActionCommand();

    /// The place from which the logbook was opened, for the analytics.
    public ReactiveProperty<string> OpenedFrom { get; } = new("");
}

public sealed class BattlePassScreenElementModel : RewardCellViewModel
{
    public string SequenceId { get; init; } = "";

    /// True for the rewards of the next page that the player has not taken yet: one or two.
    public bool IsNext { get; set; }
}

public sealed class BattlePassScreenElementView : RewardCellView<BattlePassScreenElementModel>, IChoice
{
    public bool IsChosen => ViewModel is { IsNext: true };
}

public sealed class BattlePassScreenView : ScreenViewBase<BattlePassScreenModel>
{
    public required Button CloseButton { get; init; }
    public required Transform TopElementParent { get; init; }
    public required Transform BottomElementParent { get; init; }
    public required Picture LevelSlider { get; init; }
    public required Label LevelText { get; init; }
    public required Label ExperienceText { get; init; }

    /// One mark for each page, between its two sides.
    public required PipRow Pages { get; init; }
    public required Picture MiddleSlider { get; init; }
    public required UiGroup Tip { get; init; }
    public required ScrollGuide Strip { get; init; }

    /// How the list moves to a page.
    public MoveScrollConfig MoveScrollConfig { get; init; } = new();

    /// Real seconds.
    private const float TipFade = 0.5f;
    private const float TipStay = 3;
    private static readonly Key[] Yes = [Key.Enter, Key.PadSouth];
    private Tween _tip;
    private Tween _ticks;

    protected override void OnBind(BattlePassScreenModel model)
    {
        Obey(model.ShowTip, ShowTip);
        Obey(model.FirstShow, Introduce);
        Obey(model.SnapToCurrentElement, level => Strip.Jump(model.TopElements[Math.Clamp(level, 1, model.TopElements.Count) - 1]));
        Follow(model.MiddleSliderValue, share => MiddleSlider.Fill = share);
        ShowEach(model.TopElements, TopElementParent, useDi: true);
        ShowEach(model.BottomElements, BottomElementParent, useDi: true);
        Obey(model.SetExperience, SetExperience);
        OnClick(CloseButton, model.Close);
    }

    protected override void OnDisabled()
    {
        _tip.Stop();
        Tip.Alpha = 0;
        _ticks.Stop();
    }

    private void Introduce()
    {
        var pages = ViewModel!.TopElements;
        var config = MoveScrollConfig;
        Strip.Run(pages[^1], pages[0], config with { Duration = config.Duration * (pages.Count - 1) }, EndIntroduction);
        _ticks = Tween
            .InTurn(Tween.Pause(config.Duration), Tween.Call(static () => GlobalAudioPlayer.PlaySFX("CountTick")))
            .Repeat(pages.Count - 1)
            .After(config.StartDelay)
            .InRealTime();
    }

    /// If a key ended the introduction, the same press takes the highlighted reward.
    private void EndIntroduction()
    {
        _ticks.Stop();
        var key = Array.Find(Yes, Input.IsPressed);
        if (key == Key.None)
            return;
        Input.Take(key);
        ViewModel!
            .TopElements.Concat(ViewModel.BottomElements)
            .FirstOrDefault(reward => reward is { IsNext: true, State.Value: RewardCellState.Available })
            ?.ObtainReward.Execute();
    }

    /// A tip that is already visible does not start again.
    private void ShowTip()
    {
        if (!_tip.IsRunning)
            _tip = Tween.InTurn(Tween.Fade(Tip, 1, TipFade), Tween.Pause(TipStay), Tween.Fade(Tip, 0, TipFade)).InRealTime().TiedTo(this);
    }

    private void SetExperience(int level, int current, int cap, bool isMaxLevel)
    {
        LevelText.Text = level.ToString(CultureInfo.InvariantCulture);
        LevelSlider.Fill = isMaxLevel || cap <= 0 ? 1 : (float)current / cap;
        Pages.Count = ViewModel!.TopElements.Count;
        for (var page = 0; page < level; page++)
            Pages.Light(page, isOld: true);
        ExperienceText.Text = isMaxLevel ? Texts.Get("logbook/Full") : string.Create(CultureInfo.InvariantCulture, $"{current}/{cap}");
    }
}
