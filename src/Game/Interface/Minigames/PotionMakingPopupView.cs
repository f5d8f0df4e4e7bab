namespace Korrin.UI;

/// While the player cooks. The game goes on in the world; here is only the way out.
public sealed class PotionMakingPopupViewModel : PopupViewModelBase
{
    public IActionCommand Cancel { get; } = new ActionCommand();
}

public sealed class PotionMakingPopupView : PopupViewBase<PotionMakingPopupViewModel>
{
    public required Button CancelButton { get; init; }

    protected override void OnBind(PotionMakingPopupViewModel model) => OnClick(CancelButton, model.Cancel);
}
