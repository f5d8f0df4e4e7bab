using R3;

namespace Korrin.UI;

/// Something happened to the saved game. The game waits until the player has read it.
public sealed class SaveTroublePopupViewModel : PopupViewModelBase
{
    public ReactiveProperty<SaveTrouble> Trouble { get; } = new();
    public IActionCommand GoOn { get; } = new ActionCommand();
}

public sealed class SaveTroublePopupView : PopupViewBase<SaveTroublePopupViewModel>
{
    /// The term's beginning; the name of what happened follows.
    private const string Title = "news/SaveTitle";
    private const string Explanation = "news/Save";

    public required LocalizedLabel TitleLabel { get; init; }
    public required LocalizedLabel TextLabel { get; init; }
    public required Button GoOnButton { get; init; }

    protected override void OnBind(SaveTroublePopupViewModel model)
    {
        Follow(
            model.Trouble,
            trouble =>
            {
                TitleLabel.Term = Title + trouble;
                TextLabel.Term = Explanation + trouble;
            }
        );
        OnClick(GoOnButton, model.GoOn);
    }
}
