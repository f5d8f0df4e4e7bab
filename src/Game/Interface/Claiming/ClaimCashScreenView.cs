using R3;

namespace Korrin.UI;

/// Money that somebody says thank you with.
public sealed class ClaimCashScreenViewModel : ScreenViewModelBase
{
    public ReactiveProperty<Sprite?> CashIcon { get; } = new();
    public ReactiveProperty<int> CashAmount { get; } = new();
    public IActionCommand Close { get; } = new ActionCommand();
}

public sealed class ClaimCashScreenView : ScreenViewBase<ClaimCashScreenViewModel>
{
    public required Button Button { get; init; }
    public required Picture CashIcon { get; init; }
    public required CountingLabel CashAmountText { get; init; }

    protected override void OnBind(ClaimCashScreenViewModel model)
    {
        Follow(model.CashIcon, icon => CashIcon.Sprite = icon);
        Follow(model.CashAmount, amount => CashAmountText.Value = amount);
        OnClick(Button, model.Close);
    }
}
