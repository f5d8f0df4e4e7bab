/*
 * Offers a button to update and, if the view model allows it, one to close the window. Both only
 * send commands to the view model.
 */
using R3;

namespace Korrin.UI;

/// Announces a newer version of the game. Some updates can be postponed.
public sealed class ForceUpdateViewModel : PopupViewModelBase
{
    /// <summary>
    /// False by default, so the update cannot be postponed until this is set.
    /// </summary>
    public ReactiveProperty<bool> HasCloseButton { get; } = new();
    public IActionCommand Close { get; } = new ActionCommand();
    public IActionCommand UpdateClick { get; } = new ActionCommand();
}

public sealed class ForceUpdateView : PopupViewBase<ForceUpdateViewModel>
{
    public required Button CloseButton { get; init; }
    public required Button UpdateButton { get; init; }

    protected override void OnBind(ForceUpdateViewModel model)
    {
        Follow(model.HasCloseButton, hasOne => CloseButton.SceneObject.IsActive = hasOne);
        OnClick(CloseButton, model.Close);
        OnClick(UpdateButton, model.UpdateClick);
    }
}
