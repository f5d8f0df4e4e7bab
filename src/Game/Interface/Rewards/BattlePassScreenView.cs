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

    protected override void OnBind(BattlePassScreenModel model)
    {
        ShowEach(model.TopElements, TopElementParent, useDi: true);
        ShowEach(model.BottomElements, BottomElementParent, useDi: true);
        Obey(model.SetExperience, SetExperience);
        OnClick(CloseButton, model.Close);
    }

    private void SetExperience(int level, int current, int cap, bool isMaxLevel)
    {
        LevelText.Text = level.ToString(CultureInfo.InvariantCulture);
        LevelSlider.Fill = isMaxLevel || cap <= 0 ? 1 : (float)current / cap;
        ExperienceText.Text = isMaxLevel ? "" : string.Create(CultureInfo.InvariantCulture, $"{current}/{cap}");
    }
}
