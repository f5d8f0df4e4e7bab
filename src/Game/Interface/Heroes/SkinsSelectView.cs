using System.Globalization;

namespace Korrin.UI;

public sealed class SkinsSelectView : ComponentViewBase<SkinsSelectViewModel>
{
    public required Transform CellsParent { get; init; }

    protected override void OnBind(SkinsSelectViewModel model) => ShowEach(model.Skins, CellsParent, useDi: true);
}

/// An outfit on a card, with its price or goal below.
public sealed class SkinCellView : ComponentViewBase<SkinCellViewModel>
{
    private const string CountParameter = "Param1";
    private static readonly Color Away = new(0.4f, 0.43f, 0.6f);

    private SecondPress _purchase = null!;

    public required Button Button { get; init; }
    public required SceneObject ActiveBorder { get; init; }
    public required Picture SkinIcon { get; init; }
    public required Picture Sign { get; init; }
    public required Label Price { get; init; }
    public required LocalizedLabel NameLabel { get; init; }
    public required LocalizedLabel Tip { get; init; }

    /// Asks the player to confirm the purchase.
    public required SceneObject Question { get; init; }
    public required SceneObject Sparkle { get; init; }

    /// Makes outfits grey that cannot be had yet.
    public required GrayscaleController Gray { get; init; }

    protected override void OnPrepared()
    {
        Button.StateChanged += _ => ShowTip();
        _purchase = new(Button, isAsking => ViewModel!.IsTriedOn.Value = Question.IsActive = isAsking);
    }

    protected override void OnBind(SkinCellViewModel model)
    {
        Follow(model.SkinId, id => NameLabel.SetTermOrRawText($"outfit/{id}"));
        Follow(model.Icon, icon => SkinIcon.Sprite = icon);
        Follow(model.IsSelected, isSelected => ActiveBorder.IsActive = isSelected);
        Follow(model.CellType, Show);
        Follow(model.Price, price => Price.Text = price);
        Follow(model.CanPay, canPay => Price.Color = canPay ? Theme.Paper : Theme.Danger);
        Follow(
            model.GoalDescriptionKey,
            key =>
            {
                ShowTip();
                if (string.IsNullOrEmpty(key))
                    return;
                Tip.SetParameter(CountParameter, model.GoalCount.ToString(CultureInfo.InvariantCulture));
                Tip.SetTermOrRawText(key);
            }
        );
        OnClick(
            Button,
            () =>
            {
                var costs = model.CellType.Value == CharacterSkinCellType.Cash && model.CanPay.Value;
                if (!costs || _purchase.Press())
                    model.TryGetSkin.Execute(model);
            }
        );
    }

    protected override void OnUnbind() => _purchase.Forget();

    protected override void OnFrame() => _purchase.Update();

    /// The task stands before the picture only while the card is pointed at or has the focus.
    private void ShowTip() =>
        Tip.SceneObject.IsActive =
            Button.State is WidgetState.Hovered or WidgetState.Pressed && !string.IsNullOrEmpty(ViewModel?.GoalDescriptionKey.Value);

    private void Show(CharacterSkinCellType type)
    {
        Sparkle.IsActive = type == CharacterSkinCellType.Get;
        var isAway =
            type
            is CharacterSkinCellType.Shop
                or CharacterSkinCellType.EventMission
                or CharacterSkinCellType.CompositeGoal
                or CharacterSkinCellType.Goal;
        SkinIcon.Color = isAway ? Away : Color.White;
        if (isAway)
            Gray.EnableGrayscale();
        else
            Gray.DisableGrayscale();
        Sign.SceneObject.IsActive = type != CharacterSkinCellType.Obtained;
        Sign.Icon = type switch
        {
            CharacterSkinCellType.Get => "gift",
            CharacterSkinCellType.Cash => "cash",
            CharacterSkinCellType.Ad => "play",
            CharacterSkinCellType.Shop => "shop",
            CharacterSkinCellType.Goal when ViewModel?.GoalIcon is { } goal => goal,
            _ => "lock",
        };
        Sign.IconArea = type == CharacterSkinCellType.Cash ? Theme.Cash : Theme.Raised;
    }
}
