using R3;

namespace Korrin.UI;

public enum SimpleShopActionButtonState
{
    Buy,
    Locked,
    Equip,
    Unequip,
}

/// A shop at a counter in the world that shows one product at a time.
public sealed class SimpleShopPopupViewModel : PopupViewModelBase
{
    /// The id of the equipment.
    public ReactiveProperty<string> Title { get; } = new("");
    public ReactiveProperty<string> PriceLabel { get; } = new("");

    /// The reason why the product is locked.
    public ReactiveProperty<string> ConditionLabel { get; } = new("");

    /// A term: what the player should know before paying.
    public ReactiveProperty<string> Note { get; } = new("");
    public ReactiveProperty<SimpleShopActionButtonState> ButtonState { get; } = new(SimpleShopActionButtonState.Locked);
    public ReactiveProperty<bool> CanExecuteAction { get; } = new();

    public ReactiveProperty<int> ResourceAmount { get; } = new();
    public ReactiveProperty<bool> DisableCloseButton { get; } = new();

    /// The position of the action button, for widgets that point at it.
    public ReactiveProperty<Vector3> ActionPosition { get; } = new();
    public IActionCommand SelectPrevious { get; } = new ActionCommand();
    public IActionCommand SelectNext { get; } = new ActionCommand();
    public IActionCommand Close { get; } = new ActionCommand();
    public IActionCommand ExecuteAction { get; } = new ActionCommand();
}

public sealed class SimpleShopPopupView : PopupViewBase<SimpleShopPopupViewModel>
{
    private const string Names = "equipment/";

    private SecondPress _purchase = null!;

    public required Button PreviousButton { get; init; }
    public required Button NextButton { get; init; }
    public required Button CloseButton { get; init; }
    public required Button ActionButton { get; init; }
    public LocalizedLabel? TitleText { get; init; }
    public Label? PriceLabelText { get; init; }
    public Label? ConditionLabelText { get; init; }
    public LocalizedLabel? NoteText { get; init; }
    public Label? ResourceLabel { get; init; }
    public required SceneObject BuyStateRoot { get; init; }
    public required SceneObject SureStateRoot { get; init; }
    public required SceneObject LockedStateRoot { get; init; }
    public required SceneObject EquipStateRoot { get; init; }
    public required SceneObject UnequipStateRoot { get; init; }

    protected override void OnPrepared() => _purchase = new(ActionButton, ShowBuy);

    protected override void OnFrame() => _purchase.Update();

    protected override void OnDisabled() => _purchase.Forget();

    protected override void OnBind(SimpleShopPopupViewModel model)
    {
        Follow(
            model.Title,
            title =>
            {
                TitleText?.Term = Names + title;
                _purchase.Forget();
            }
        );
        Follow(
            model.PriceLabel,
            price =>
            {
                PriceLabelText?.Text = price;
                PriceLabelText?.SceneObject.IsActive = !string.IsNullOrWhiteSpace(price);
            }
        );
        Follow(model.ConditionLabel, condition => ConditionLabelText?.Text = condition);
        Follow(
            model.Note,
            note =>
            {
                NoteText?.Term = note;
                NoteText?.SceneObject.IsActive = note.Length > 0;
            }
        );
        Follow(
            model.ButtonState,
            state =>
            {
                ShowBuy(isAsking: false);
                LockedStateRoot.IsActive = state == SimpleShopActionButtonState.Locked;
                EquipStateRoot.IsActive = state == SimpleShopActionButtonState.Equip;
                UnequipStateRoot.IsActive = state == SimpleShopActionButtonState.Unequip;
            }
        );
        Follow(model.CanExecuteAction, can => ActionButton.IsInteractive = can);
        Follow(model.ResourceAmount, amount => ResourceLabel?.Text = Texts.Number(amount));
        Follow(model.DisableCloseButton, isDisabled => CloseButton.SceneObject.IsActive = !isDisabled);
        OnClick(PreviousButton, model.SelectPrevious);
        OnClick(NextButton, model.SelectNext);
        OnClick(CloseButton, model.Close);
        OnClick(
            ActionButton,
            () =>
            {
                model.ActionPosition.Value = ActionButton.Transform.Position;
                if (model.ButtonState.Value != SimpleShopActionButtonState.Buy || _purchase.Press())
                    model.ExecuteAction.Execute();
            }
        );
    }

    private void ShowBuy(bool isAsking)
    {
        var isForSale = ViewModel!.ButtonState.Value == SimpleShopActionButtonState.Buy;
        BuyStateRoot.IsActive = isForSale && !isAsking;
        SureStateRoot.IsActive = isForSale && isAsking;
    }
}
