using R3;

namespace Korrin.UI;

/// The game could not start. The player may try once more, or leave.
public sealed class StartFailurePopupViewModel : PopupViewModelBase
{
    /// A newer version has saved the game: trying again won't help.
    public ReactiveProperty<bool> IsSavedByNewer { get; } = new();
    public IActionCommand Retry { get; } = new ActionCommand();
    public IActionCommand Quit { get; } = new ActionCommand();
}

public sealed class StartFailurePopupView : PopupViewBase<StartFailurePopupViewModel>
{
    public required SceneObject Reason { get; init; }
    public required SceneObject NewerReason { get; init; }
    public required Button RetryButton { get; init; }
    public required Button QuitButton { get; init; }

    protected override void OnBind(StartFailurePopupViewModel model)
    {
        Follow(model.IsSavedByNewer, isNewer =>
        {
            NewerReason.IsActive = isNewer;
            Reason.IsActive = RetryButton.SceneObject.IsActive = !isNewer;
        });
        OnClick(RetryButton, model.Retry);
        OnClick(QuitButton, model.Quit);
    }
}
