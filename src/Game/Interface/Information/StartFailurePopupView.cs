using R3;

namespace Korrin.UI;

/// Reports that the game could not start. The player can try again, where that may help, or quit.
public sealed class StartFailurePopupViewModel : PopupViewModelBase
{
    /// The term for the problem, and the file that caused it.
    public ReactiveProperty<(string Term, string File)> Reason { get; } = new(("", ""));
    public ReactiveProperty<bool> CanRetry { get; } = new();
    public IActionCommand Retry { get; } = new ActionCommand();
    public IActionCommand Quit { get; } = new ActionCommand();
}

public sealed class StartFailurePopupView : PopupViewBase<StartFailurePopupViewModel>
{
    public required LocalizedLabel Reason { get; init; }
    public required Button RetryButton { get; init; }
    public required Button QuitButton { get; init; }

    protected override void OnBind(StartFailurePopupViewModel model)
    {
        Follow(
            model.Reason,
            reason =>
            {
                Reason.Term = reason.Term;
                Reason.SetParameter("file", reason.File);
            }
        );
        Follow(model.CanRetry, canRetry => RetryButton.SceneObject.IsActive = canRetry);
        OnClick(RetryButton, model.Retry);
        OnClick(QuitButton, model.Quit);
    }
}
