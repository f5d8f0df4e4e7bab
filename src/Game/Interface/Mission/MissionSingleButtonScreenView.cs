namespace Korrin.UI;

/// A mission goes on when the player says so.
public sealed class MissionSingleButtonScreenViewModel : PopupViewModelBase
{
    public IActionCommand ButtonClicked { get; } = new ActionCommand();
}

public sealed class MissionSingleButtonScreenView : PopupViewBase<MissionSingleButtonScreenViewModel>
{
    public required Button Button { get; init; }

    protected override void OnBind(MissionSingleButtonScreenViewModel model) => OnClick(Button, model.ButtonClicked);
}
