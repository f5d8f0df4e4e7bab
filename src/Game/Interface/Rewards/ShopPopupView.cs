using System.Globalization;
using R3;

namespace Korrin.UI;

/// Products on shelves, one of which is looked at.
public sealed class ShopPopupViewModel : PopupViewModelBase
{
    public ReactiveProperty<int> Cash { get; } = new();
    public ReactiveList<ShopCategoryViewModel> Categories { get; } = new();
    /// Those of the category that is open.
    public ReactiveList<RegularShopProductViewModel> Products { get; } = new();
    public IActionCommand Back { get; } = new ActionCommand();
    /// Opens a category by its name.
    public INotifyCommand<string> SelectCategory { get; } = new NotifyCommand<string>();
    /// Opens the category that has it, and points at it.
    public INotifyCommand<string> SelectAvailableOffer { get; } = new NotifyCommand<string>();

    public void ShowOffer(string offerId)
    {
        TryShow.Execute(null);
        SelectAvailableOffer.Execute(offerId);
    }
}

public sealed class ShopCategoryViewModel : ComponentViewModelBase
{
    public string CategoryName { get; init; } = "";
    /// A term.
    public string LocalizedCategoryNameKey { get; init; } = "";
    /// The name of an icon.
    public string Icon { get; init; } = "";
    public IReadOnlyList<RegularShopProductViewModel> Products { get; init; } = [];
    public ReactiveProperty<bool> IsSelected { get; } = new();
    public IActionCommand Select { get; } = new ActionCommand();
}

/// What costs nothing but a moment.
public sealed class RegularShopProductViewModel : ComponentViewModelBase
{
    public string OfferId { get; init; } = "";
    public Color FrameColor { get; init; }
    public Sprite? BackgroundSprite { get; init; }
    public Sprite? ContentPreview { get; init; }
    /// Terms. The amount stands in the description.
    public string LocalizedLabelKey { get; init; } = "";
    public string LocalizedOfferDescriptionKey { get; init; } = "";
    public int ResourceAmount { get; init; }
    public string LocalizedPriceKey { get; init; } = "";
    /// Somebody has sent the player here for it.
    public ReactiveProperty<bool> IsWanted { get; } = new();
    /// It has just been taken, and comes again.
    public ReactiveProperty<bool> IsCollected { get; } = new();
    public ReactiveProperty<string> AdsTimer { get; } = new("");
    public ProcessingButtonViewModel WatchAdButton { get; } = new();
    public INotifyCommand<string> TryBuy { get; } = new NotifyCommand<string>();
}

public sealed class ShopPopupView : PopupViewBase<ShopPopupViewModel>
{
    /// Fewer are shown larger.
    private const float ProductsInRow = 4;
    private const float Largest = 1.7f;

    public required Button BackBtn { get; init; }
    public required Purse Purse { get; init; }
    public required Transform RootForButtons { get; init; }
    public required Transform RootForProducts { get; init; }

    protected override void OnBind(ShopPopupViewModel model)
    {
        Follow(model.Cash, cash => Purse.Amount = cash);
        ShowEach(model.Categories, RootForButtons);
        ShowEach(model.Products, RootForProducts, useDi: true);
        Follow(model.Products, _ => Fit(model.Products.Count), _ => Fit(model.Products.Count));
        Fit(model.Products.Count);
        OnClick(BackBtn, model.Back);
    }

    private void Fit(int products) => RootForProducts.LocalScale = new(Math.Clamp(ProductsInRow / Math.Max(1, products), 1, Largest));
}

public sealed class ShopCategoryButton : ComponentViewBase<ShopCategoryViewModel>
{
    public required Button Button { get; init; }
    public required TabFace Face { get; init; }

    protected override void OnBind(ShopCategoryViewModel model)
    {
        (Face.Text, Face.Icon) = (model.LocalizedCategoryNameKey, model.Icon);
        Follow(model.IsSelected, isSelected => Face.IsOpen = isSelected);
        OnClick(Button, model.Select);
    }
}

public sealed class RegularShopSlot : ComponentViewBase<RegularShopProductViewModel>
{
    private const string AmountParameter = "Param1";

    public required Slab Frame { get; init; }
    public required Picture Background { get; init; }
    public required Picture Preview { get; init; }
    public required LocalizedLabel LabelLocalize { get; init; }
    public required LocalizedLabel DescriptionLocalize { get; init; }
    /// What is in it, where that can be counted.
    public required Label Amount { get; init; }
    public required Button AdsButton { get; init; }
    public required SceneObject AdsCollected { get; init; }
    public required Label AdsTimer { get; init; }

    protected override void OnBind(RegularShopProductViewModel model)
    {
        (Frame.Color, Background.Sprite, Preview.Sprite) = (model.FrameColor, model.BackgroundSprite, model.ContentPreview);
        LabelLocalize.SetTermOrRawText(model.LocalizedLabelKey);
        DescriptionLocalize.SetParameter(AmountParameter, model.ResourceAmount.ToString(CultureInfo.InvariantCulture));
        DescriptionLocalize.SetTermOrRawText(model.LocalizedOfferDescriptionKey);
        Amount.Text = model.ResourceAmount > 0 ? Texts.Number(model.ResourceAmount) : "";
        AdsButton.Get<ButtonFace>().Text = model.LocalizedPriceKey;
        model.WatchAdButton.ViewTransform.Value = AdsButton.Transform;
        Follow(model.WatchAdButton.IsProcessing, isBusy => AdsButton.IsInteractive = !isBusy);
        Follow(model.IsWanted, isWanted =>
        {
            if (isWanted) Ui.Focus = AdsButton.SceneObject;
        });
        Follow(model.IsCollected, isCollected => (AdsButton.SceneObject.IsActive, AdsCollected.IsActive) = (!isCollected, isCollected));
        Follow(model.AdsTimer, time => AdsTimer.Text = time);
        OnClick(AdsButton, () => model.TryBuy.Execute(model.OfferId));
    }
}
