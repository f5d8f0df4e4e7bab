using System.Globalization;
using R3;

namespace Korrin.UI;

/// The logbook: every page gives something on its left and on its right side.
public sealed class BattlePassScreenModel : ScreenViewModelBase
{
    public IActionCommand Close { get; } = new ActionCommand();

    /// The left sides, page by page.
    public ReactiveList<BattlePassScreenElementModel> TopElements { get; } = new();
    public ReactiveList<BattlePassScreenElementModel> BottomElements { get; } = new();

    /// Level, experience in it, what it takes, and whether it is the last.
    public INotifyCommand<int, int, int, bool> SetExperience { get; } = new NotifyCommand<int, int, int, bool>();

    /// How far the thread through the pages has come, from 0 to 1.
    public ReactiveProperty<float> MiddleSliderValue { get; } = new();

    /// Runs from the last page back to the first, to show what there is to win.
    public IActionCommand FirstShow { get; } = new ActionCommand();

    /// Brings a page into view.
    public INotifyCommand<int> SnapToCurrentElement { get; } = new NotifyCommand<int>();

    /// Tells a player who was too early for a page what it waits for.
    public IActionCommand ShowTip { get; } = new ActionCommand();

    /// Who has opened it, for the records.
    public ReactiveProperty<string> OpenedFrom { get; } = new("");
}

public sealed class BattlePassScreenElementModel : RewardCellViewModel
{
    public string SequenceId { get; init; } = "";

    /// Whether it is the next that is given, or one of two.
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

    /// A press that ends it was meant for what glows.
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

    /// A tip that is asked for again meanwhile goes on as it is.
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
