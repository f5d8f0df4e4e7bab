using R3;

namespace Korrin.UI;

/// Reports a problem with the saved game. The game is paused until the player has closed the window.
public sealed class SaveTroublePopupViewModel : PopupViewModelBase
{
    public ReactiveProperty<SaveTrouble> Trouble { get; } = new();
    public IActionCommand GoOn { get; } = new ActionCommand();
}

public sealed class SaveTroublePopupView : PopupViewBase<SaveTroublePopupViewModel>
{
    /// The beginning of the terms; the name of the problem is appended.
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
