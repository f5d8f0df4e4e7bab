using System.Globalization;
using R3;

namespace Korrin.UI;

/// The logbook: every page gives something on its left and on its right side.
public sealed class BattlePassScreenModel : ScreenViewModelBase
{
    public IActionCommand Close { get; } = new ActionCommand();
    /// Left sides, page by page.
    public ReactiveList<BattlePassScreenElementModel> TopElements { get; } = new();
    public ReactiveList<BattlePassScreenElementModel> BottomElements { get; } = new();
    /// Level, experience in it, what it takes, and whether it is the last.
    public INotifyCommand<int, int, int, bool> SetExperience { get; } = new NotifyCommand<int, int, int, bool>();
    /// How far the thread through the pages has come, from 0 to 1.
    public ReactiveProperty<float> MiddleSliderValue { get; } = new();
    /// Shows the pages one after the other, and tells when all are there.
    public INotifyCommand<Action> FirstShow { get; } = new NotifyCommand<Action>();
    /// Somebody was too early for a page.
    public IActionCommand ShowTip { get; } = new ActionCommand();
    /// Who has opened it, for the records.
    public ReactiveProperty<string> OpenedFrom { get; } = new("");
}

public sealed class BattlePassScreenElementModel : RewardCellViewModel
{
    public string SequenceId { get; init; } = "";
}

public sealed class BattlePassScreenElementView : RewardCellView<BattlePassScreenElementModel>;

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

    /// Real seconds.
    private const float TipFade = 0.5f, TipStay = 3, PageApart = 0.09f, AllThere = 0.3f;
    private Tween _tip, _introduction;

    protected override void OnBind(BattlePassScreenModel model)
    {
        Obey(model.ShowTip, ShowTip);
        Obey(model.FirstShow, Introduce);
        Follow(model.MiddleSliderValue, share => MiddleSlider.Fill = share);
        ShowEach(model.TopElements, TopElementParent, useDi: true);
        ShowEach(model.BottomElements, BottomElementParent, useDi: true);
        Obey(model.SetExperience, SetExperience);
        OnClick(CloseButton, model.Close);
    }

    protected override void OnDisabled()
    {
        Tip.Alpha = 0;
        _introduction.Stop();
    }

    private void Introduce(Action onComplete)
    {
        var pages = 0;
        foreach (var side in (Transform[])[TopElementParent, BottomElementParent])
        {
            var cells = side.SceneObject.FindAll<BattlePassScreenElementView>(In.Children);
            for (var page = 0; page < cells.Count; page++) cells[page].Appear(page * PageApart);
            pages = Math.Max(pages, cells.Count);
        }
        _introduction = Tween.Pause(pages * PageApart + AllThere).InRealTime().Then(onComplete);
    }

    /// Asked again meanwhile, it goes on as it is.
    private void ShowTip()
    {
        if (!_tip.IsRunning) _tip = Tween.InTurn(Tween.Fade(Tip, 1, TipFade), Tween.Pause(TipStay), Tween.Fade(Tip, 0, TipFade)).InRealTime().TiedTo(this);
    }

    private void SetExperience(int level, int current, int cap, bool isMaxLevel)
    {
        LevelText.Text = level.ToString(CultureInfo.InvariantCulture);
        LevelSlider.Fill = isMaxLevel || cap <= 0 ? 1 : (float)current / cap;
        Pages.Count = ViewModel!.TopElements.Count;
        for (var page = 0; page < level; page++) Pages.Light(page, isOld: true);
        ExperienceText.Text = isMaxLevel ? Texts.Get("logbook/Full") : string.Create(CultureInfo.InvariantCulture, $"{current}/{cap}");
    }
}
