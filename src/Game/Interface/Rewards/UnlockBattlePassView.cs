namespace Korrin.UI;

/// Announces that the logbook is available.
public sealed class UnlockBattlePassViewModel : PopupViewModelBase
{
    public IActionCommand Close { get; } = new ActionCommand();
    public IActionCommand Later { get; } = new ActionCommand();
}

public sealed class UnlockBattlePassView : PopupViewBase<UnlockBattlePassViewModel>
{
    public required Button Button { get; init; }
    public required Button LaterButton { get; init; }

    protected override void OnBind(UnlockBattlePassViewModel model)
    {
        OnClick(Button, model.Close);
        OnClick(LaterButton, model.Later);
    }
}
