/*
 * Offers one button in a popup and passes its click to ButtonClicked, so whoever handles that
 * command decides what happens next.
 */
namespace Korrin.UI;

/// A button with which the player continues a mission.
public sealed class MissionSingleButtonScreenViewModel : PopupViewModelBase
{
    public IActionCommand ButtonClicked { get; } = new ActionCommand();
}

public sealed class MissionSingleButtonScreenView : PopupViewBase<MissionSingleButtonScreenViewModel>
{
    public required Button Button { get; init; }

    protected override void OnBind(MissionSingleButtonScreenViewModel model) => OnClick(Button, model.ButtonClicked);
}
