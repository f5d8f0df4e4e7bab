/*
 * Shows a won item as a card whose icon, amount and rarity backgrounds follow a
 * ContentItemViewModel. Binding also works the other way once: the view hands its transform to the
 * model, so that code holding only the model can find the card. Which side is up is not part of
 * the model; the owner of the view sets it through Reveal.
 */
using System.Globalization;
using R3;

namespace Korrin.UI;

/// One thing that the player won or found.
public sealed class ContentItemViewModel : ComponentViewModelBase
{
    public ReactiveProperty<Rarity> ItemRarity { get; } = new();
    public ReactiveProperty<Sprite?> IconSprite { get; } = new();
    public ReactiveProperty<int> Amount { get; } = new();
    public ReactiveProperty<bool> ShowAmountLabel { get; } = new();
    public ReactiveProperty<Transform?> ViewTransform { get; } = new();

    /// <summary>
    /// The values are single bits and can be combined, but SetRaritySprites compares whole values:
    /// Common and Rare together make 5, which matches only an entry stored as 5.
    /// </summary>
    [Flags]
    public enum Rarity
    {
        None = 0,
        Common = 1,
        Uncommon = 2,
        Rare = 4,
        Epic = 8,
        Legendary = 16,
    }
}

/// A card with a front and a back.
public sealed class ContentItemView : ComponentViewBase<ContentItemViewModel>
{
    public required SceneObject RewardFront { get; init; }
    public required SceneObject RewardBack { get; init; }
    public required Picture Icon { get; init; }
    public required Label AmountLabel { get; init; }
    public required Picture RarityFrontBackground { get; init; }
    public required Picture RarityBackBackground { get; init; }
    public List<RaritySprite> FrontSprites { get; init; } = [];
    public List<RaritySprite> BackSprites { get; init; } = [];

    public sealed record RaritySprite(ContentItemViewModel.Rarity Rarity, Sprite Sprite);

    public void Reveal(bool isRevealed)
    {
        RewardFront.IsActive = isRevealed;
        RewardBack.IsActive = !isRevealed;
    }

    protected override void OnBind(ContentItemViewModel model)
    {
        Follow(model.ItemRarity, SetRaritySprites);
        Follow(model.IconSprite, sprite => Icon.Sprite = sprite);
        Follow(model.Amount, amount => AmountLabel.Text = amount.ToString(CultureInfo.InvariantCulture));
        Follow(model.ShowAmountLabel, isShown => AmountLabel.SceneObject.IsActive = isShown);
        model.ViewTransform.Value = Transform;
    }

    private void SetRaritySprites(ContentItemViewModel.Rarity rarity)
    {
        // A rarity without an entry sets the sprite to null, so no background of an earlier item
        // stays behind.
        RarityBackBackground.Sprite = BackSprites.Find(entry => entry.Rarity == rarity)?.Sprite;
        RarityFrontBackground.Sprite = FrontSprites.Find(entry => entry.Rarity == rarity)?.Sprite;
    }
}
