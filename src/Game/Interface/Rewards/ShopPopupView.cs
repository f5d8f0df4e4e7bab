using System.Globalization;
using R3;

namespace Korrin.UI;

/// A shop with its categories side by side in one long row.
public sealed class ShopPopupViewModel : PopupViewModelBase
{
    public ReactiveProperty<int> Cash { get; } = new();
    public ReactiveList<ShopCategoryViewModel> Categories { get; } = new();
    public ReactiveList<ShopCategoryButtonViewModel> Buttons { get; } = new();
    public IActionCommand Back { get; } = new ActionCommand();

    /// Goes to a category by its name.
    public INotifyCommand<string> SelectCategory { get; } = new NotifyCommand<string>();

    /// Scrolls to the first available one of these products and puts the focus on it; without any of them, to the category.
    public INotifyCommand<string, IReadOnlyList<string>> SelectAvailableOffer { get; } = new NotifyCommand<string, IReadOnlyList<string>>();
}

public sealed class ShopCategoryViewModel : ComponentViewModelBase
{
    public string CategoryName { get; init; } = "";

    /// A term.
    public string LocalizedCategoryNameKey { get; init; } = "";
    public ReactiveList<RegularShopProductViewModel> Products { get; } = new();
}

public sealed class ShopCategoryButtonViewModel : ComponentViewModelBase
{
    public required ShopCategoryViewModel Category { get; init; }

    /// The name of an icon.
    public string Icon { get; init; } = "";

    /// True while the category is in view.
    public ReactiveProperty<bool> IsSelected { get; } = new();
    public IActionCommand Select { get; } = new ActionCommand();
}

/// A product that costs cash or is free.
public sealed class RegularShopProductViewModel : ComponentViewModelBase
{
    public string OfferId { get; init; } = "";
    public RegularShopProductSize Size { get; init; }
    public Color FrameColor { get; init; }
    public Sprite? BackgroundSprite { get; init; }
    public Sprite? ContentPreview { get; init; }

    /// The picture after the product was taken; the same one if it is null.
    public Sprite? ContentCollectedPreview { get; init; }
    public Sprite? PriceButtonSprite { get; init; }

    /// Terms. The description contains the amount.
    public string LocalizedLabelKey { get; init; } = "";
    public string LocalizedOfferDescriptionKey { get; init; } = "";

    /// The term of a short note on the card; most products have none.
    public string LocalizedStickyNoteKey { get; init; } = "";
    public int ResourceAmount { get; init; }
    public string LocalizedPriceKey { get; init; } = "";

    /// The price; 0 for what is free.
    public int Cash { get; init; }

    /// True while the product is sold out because the player has just taken it.
    public ReactiveProperty<bool> IsCollected { get; } = new();
    public ReactiveProperty<string> AdsTimer { get; } = new("");
    public ProcessingButtonViewModel WatchAdButton { get; } = new();
    public INotifyCommand<string> TryBuy { get; } = new NotifyCommand<string>();
}

public sealed class ShopPopupView : PopupViewBase<ShopPopupViewModel>
{
    /// The category that the player selected, or that has the focus.
    private ShopCategoryViewModel? _wanted;

    public required Button BackBtn { get; init; }
    public required Purse Purse { get; init; }
    public required Transform RootForButtons { get; init; }
    public required UiBox RootForCategories { get; init; }
    public required ScrollGuide Scroll { get; init; }

    protected override void OnBind(ShopPopupViewModel model)
    {
        Follow(model.Cash, cash => Purse.Amount = cash);
        ShowEach(model.Categories, RootForCategories.Transform, useDi: true);
        ShowEach(model.Buttons, RootForButtons);
        Obey(model.SelectCategory, Select);
        Obey(
            model.SelectAvailableOffer,
            (category, offers) =>
            {
                var products = model
                    .Categories.SelectMany(category => category.Products)
                    .Where(product => offers.Contains(product.OfferId));
                if (products.MinBy(product => product.IsCollected.Value) is { } wanted)
                    Show(wanted);
                else
                    Select(category);
            }
        );
        OnClick(BackBtn, model.Back);
    }

    protected override void OnEnabled()
    {
        _wanted = null;
        if (ViewModel is { Categories: [var first, ..] })
            Scroll.Jump(first);
    }

    /// The category with the focus is the selected one, or else the one that the player selected, as long as it is fully visible. Otherwise
    /// the scroll position decides: at the left end the leftmost category, at the right end the rightmost.
    protected override void OnLateFrame()
    {
        var wall = RootForCategories.ScreenArea;
        var seen = Scroll.Get<UiBox>().ScreenArea;
        var share = float.Share(0, wall.Size.X - seen.Size.X, seen.Min.X - wall.Min.X);
        var eye = float.Lerp(seen.Min.X, seen.Max.X, share);
        var focused = Ui.Focus is { IsAlive: true } focus
            ? ViewModel!.Categories.FirstOrDefault(category => focus.Transform.IsWithin(category.SceneObject!.Transform))
            : null;
        _wanted = focused ?? _wanted;
        var looked =
            ViewModel!.Buttons.FirstOrDefault(button =>
                button.Category == _wanted && (focused is not null || IsWithin(seen, button.Category))
            ) ?? ViewModel.Buttons.MinBy(button => DistanceTo(button.Category, eye));
        foreach (var button in ViewModel.Buttons)
            button.IsSelected.Value = button == looked;
    }

    private static bool IsWithin(Rect seen, ShopCategoryViewModel category) =>
        category.SceneObject!.Get<UiBox>().ScreenArea is var area && area.Min.X >= seen.Min.X && area.Max.X <= seen.Max.X;

    private static float DistanceTo(ShopCategoryViewModel category, float x)
    {
        var area = category.SceneObject!.Get<UiBox>().ScreenArea;
        return MathF.Max(area.Min.X - x, x - area.Max.X);
    }

    /// Jumps to the product and puts the focus on it. The jump replaces the one to the first category, which may still be waiting when the
    /// shop has just opened. A gliding scroll would lose the focus, because only visible widgets keep it.
    private void Show(RegularShopProductViewModel product)
    {
        Ui.Focus = product.SceneObject!.Get<RegularShopSlot>().AdsButton.SceneObject;
        Scroll.Jump(product);
    }

    /// For players who use the focus, it moves to the category's first available product.
    private void Select(string name)
    {
        if (ViewModel!.Categories.FirstOrDefault(category => category.CategoryName == name) is not { } chosen)
            return;
        _wanted = chosen;
        // Just after opening there is no focus yet. A gamepad's focus would begin at the first category.
        var hasFocus = Ui.Focus is not null || Input.Kind == InputKind.Pad;
        if (hasFocus && chosen.Products.FirstOrDefault(product => !product.IsCollected.Value) is { } first)
            Show(first);
        else
            Scroll.Glide(chosen);
    }
}

public sealed class ShopCategoryView : ComponentViewBase<ShopCategoryViewModel>
{
    private const int Rows = 2;
    private const int RowsOfSmall = 3;

    public required LocalizedLabel Label { get; init; }
    public required GridLayout RootForProducts { get; init; }

    protected override void OnBind(ShopCategoryViewModel model)
    {
        Label.Term = model.LocalizedCategoryNameKey;
        ShowEach(model.Products, RootForProducts.Transform, useDi: true);
        var rows = model.Products[0].Size == RegularShopProductSize.Small ? RowsOfSmall : Rows;
        RootForProducts.Columns = (model.Products.Count + rows - 1) / rows;
        var card = model.Products[0].SceneObject!.Get<UiBox>();
        var box = Get<UiBox>();
        box.Size = box.Size with { X = RootForProducts.Columns * (card.Size.X + RootForProducts.Spacing.X) };
    }
}

public sealed class ShopCategoryButton : ComponentViewBase<ShopCategoryButtonViewModel>
{
    public required Button Button { get; init; }
    public required TabFace Face { get; init; }

    protected override void OnBind(ShopCategoryButtonViewModel model)
    {
        Face.Text = model.Category.LocalizedCategoryNameKey;
        Face.Icon = model.Icon;
        Follow(model.IsSelected, isSelected => Face.IsOpen = isSelected);
        OnClick(Button, model.Select);
    }
}

public sealed class RegularShopSlot : ComponentViewBase<RegularShopProductViewModel>
{
    private const string AmountParameter = "Param1";
    private const string PaidIcon = "cash";
    private const string FreeIcon = "gift";
    private const string Question = "heroes_screen/BuySure";
    private const float BigScale = 1.7f;

    /// How much lower a small card is, and with it the picture on it.
    private const float Lower = 132;
    private const float LowerPicture = 80;

    /// How far the amount on a small card moves to the right. In the middle it would cover the picture.
    private const float AmountAside = 64;

    /// How much lower the description on a small card stands, and how much less high it is: it has one line there.
    private const float TextDown = 28;
    private const float TextLower = 38;

    private SecondPress _purchase = null!;
    private TextLook _description = null!;
    private bool _isLow;

    /// The card at its designed size; for a large product the whole card is scaled.
    public required UiBox Card { get; init; }
    public required Slab Frame { get; init; }
    public required Picture Background { get; init; }
    public required Picture Preview { get; init; }
    public required LocalizedLabel LabelLocalize { get; init; }
    public required LocalizedLabel DescriptionLocalize { get; init; }

    /// A note on the card's corner.
    public required SceneObject Promo { get; init; }
    public required LocalizedLabel PromoText { get; init; }

    /// The amount, for products that have one.
    public required Label Amount { get; init; }

    /// Takes the product, whether it costs cash, an ad or nothing.
    public required Button AdsButton { get; init; }
    public required ProcessingButtonView WatchAdProcessingButton { get; init; }
    public required SceneObject AdsCollected { get; init; }

    /// The background after the product was taken.
    public required Sprite AdsTimerCollectedSprite { get; init; }
    public required Label AdsTimer { get; init; }

    protected override void OnPrepared()
    {
        _purchase = new(AdsButton, isAsking => AdsButton.Get<ButtonFace>().Text = isAsking ? Question : PriceOf(ViewModel!));
        _description = DescriptionLocalize.Get<Label>().Look!;
    }

    protected override void OnUnbind() => _purchase.Forget();

    protected override void OnFrame() => _purchase.Update();

    protected override void OnBind(RegularShopProductViewModel model)
    {
        SetLow(model.Size == RegularShopProductSize.Small);
        var scale = model.Size == RegularShopProductSize.Big ? BigScale : 1;
        Card.Transform.LocalScale = new(scale);
        Get<UiBox>().Size = Card.Size * scale;
        // On a large card the description is large enough without growing for a gamepad.
        DescriptionLocalize.Get<Label>().Look = scale > 1 ? _description with { GrowthForPad = 1 } : _description;
        LabelLocalize.SetTermOrRawText(model.LocalizedLabelKey);
        DescriptionLocalize.SetParameter(AmountParameter, model.ResourceAmount.ToString(CultureInfo.InvariantCulture));
        DescriptionLocalize.SetTermOrRawText(model.LocalizedOfferDescriptionKey);
        DescriptionLocalize.SceneObject.IsActive = model.LocalizedOfferDescriptionKey.Length > 0;
        Promo.IsActive = model.LocalizedStickyNoteKey.Length > 0;
        PromoText.SetTermOrRawText(model.LocalizedStickyNoteKey);
        Amount.Text = model.ResourceAmount > 0 ? Texts.Number(model.ResourceAmount) : "";
        var face = AdsButton.Get<ButtonFace>();
        face.Text = PriceOf(model);
        face.Icon = model.Cash > 0 ? PaidIcon : FreeIcon;
        face.Ground = model.PriceButtonSprite;
        Show(WatchAdProcessingButton, model.WatchAdButton);
        Follow(
            model.IsCollected,
            isCollected =>
            {
                AdsButton.SceneObject.IsActive = !isCollected;
                AdsCollected.IsActive = isCollected;
                Amount.SceneObject.IsActive = LabelLocalize.SceneObject.IsActive = !isCollected;
                Frame.Color = isCollected ? Theme.Faint : model.FrameColor;
                Background.Sprite = isCollected ? AdsTimerCollectedSprite : model.BackgroundSprite;
                Preview.Sprite = isCollected ? model.ContentCollectedPreview ?? model.ContentPreview : model.ContentPreview;
            }
        );
        Follow(model.AdsTimer, time => AdsTimer.Text = time);
        OnClick(
            AdsButton,
            () =>
            {
                if (model.Cash == 0 || _purchase.Press())
                    model.TryBuy.Execute(model.OfferId);
            }
        );
    }

    private static string PriceOf(RegularShopProductViewModel model) => model.Cash > 0 ? Texts.Number(model.Cash) : model.LocalizedPriceKey;

    /// A low card has a smaller picture.
    private void SetLow(bool isLow)
    {
        if (isLow == _isLow)
            return;
        _isLow = isLow;
        var sign = isLow ? -1 : 1;
        Card.Size += new Vector2(0, sign * Lower);
        Background.Box.Size += new Vector2(0, sign * LowerPicture);
        Preview.Box.Size += new Vector2(sign * LowerPicture);
        Amount.Get<UiBox>().Offset -= new Vector2(sign * AmountAside, sign * LowerPicture);
        LabelLocalize.Get<UiBox>().Offset += new Vector2(0, sign * (Lower - LowerPicture));
        var text = DescriptionLocalize.Get<UiBox>();
        text.Offset += new Vector2(0, sign * TextDown);
        text.Size += new Vector2(0, sign * TextLower);
    }
}
