using R3;

namespace Korrin.UI;

/// The window for cash, trust or pink salt that the player is given.
public sealed class ClaimCashScreenViewModel : ScreenViewModelBase
{
    public ReactiveProperty<Sprite?> CashIcon { get; } = new();
    public ReactiveProperty<int> CashAmount { get; } = new();

    /// Whether the amount flies to the purse afterwards.
    public bool IsCash { get; set; } = true;

    /// What it is, or what comes along with the cash; may be empty.
    public ReactiveProperty<string> Words { get; } = new("");

    /// A hero who has only heard of the player, or null.
    public ReactiveProperty<Introduction?> Newcomer { get; } = new();
    public IActionCommand Close { get; } = new ActionCommand();
}

/// Says who a hero is whom the player may never have met.
public sealed record Introduction(Sprite? Face, string Name, string Words);

public sealed class ClaimCashScreenView : ScreenViewBase<ClaimCashScreenViewModel>
{
    public required Button Button { get; init; }
    public required Picture CashIcon { get; init; }
    public required CountingLabel CashAmountText { get; init; }
    public required Label Words { get; init; }
    public required SceneObject Newcomer { get; init; }
    public required Picture NewcomerFace { get; init; }
    public required Label NewcomerName { get; init; }
    public required Label NewcomerWords { get; init; }

    private const float BelowAmount = -148;
    private const float InPlaceOfAmount = -10;

    protected override void OnBind(ClaimCashScreenViewModel model)
    {
        Follow(model.CashIcon, icon => CashIcon.Sprite = icon);
        Follow(
            model.CashAmount,
            amount =>
            {
                CashAmountText.Value = amount;
                CashAmountText.SceneObject.IsActive = amount > 0;
                var box = Words.Get<UiBox>();
                box.Offset = box.Offset with { Y = amount > 0 ? BelowAmount : InPlaceOfAmount };
            }
        );
        Follow(model.Words, words => Words.Text = words);
        Follow(
            model.Newcomer,
            newcomer =>
            {
                Newcomer.IsActive = newcomer is not null;
                NewcomerFace.Sprite = newcomer?.Face;
                NewcomerName.Text = newcomer?.Name ?? "";
                NewcomerWords.Text = newcomer?.Words ?? "";
            }
        );
        OnClick(Button, model.Close);
    }
}
