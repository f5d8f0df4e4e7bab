/*
 * Turns content into list entries with icon, amount and rarity. Both CreateItemViewModel methods
 * start from a new entry and pass it to FillItemViewModel, which can also refill an existing one.
 * The icon comes from FindIcon, which chooses its source by the type of content.
 */
namespace Korrin.UI;

/// Makes the entries for content in lists of rewards.
public interface IContentItemViewModelFactory
{
    ContentItemViewModel CreateItemViewModel(ContentItem contentItem);
    ContentItemViewModel CreateItemViewModel(IContent content);
    void FillItemViewModel(ContentItemViewModel itemViewModel, IContent? content, Rarity rarity);
}

public sealed class ContentItemViewModelFactory(
    ResourcesViewSettings resourcesViewSettings,
    IAssetDatabase assetDatabase,
    ICharacterSkinConfiguration characterSkinConfiguration,
    ICashIconConfiguration cashIconConfiguration,
    ISkillFactory skillFactory,
    IGadgetConfiguration gadgetConfiguration
) : IContentItemViewModelFactory
{
    public ContentItemViewModel CreateItemViewModel(ContentItem contentItem) => Create(contentItem.Content, contentItem.Rarity);

    /// <summary>
    /// Plain content carries no rarity, so it counts as Common.
    /// </summary>
    public ContentItemViewModel CreateItemViewModel(IContent content) => Create(content, Rarity.Common);

    public void FillItemViewModel(ContentItemViewModel itemViewModel, IContent? content, Rarity rarity)
    {
        // Cast by number, so both enums must keep the same values for the same rarities.
        itemViewModel.ItemRarity.Value = (ContentItemViewModel.Rarity)rarity;
        if (content is ResourceContent { Resource: var resource })
        {
            itemViewModel.Amount.Value = resource.Amount;
            itemViewModel.ShowAmountLabel.Value = resource is not AdToken;
        }
        else
        {
            // Only the label is hidden; a refilled entry keeps its old Amount.
            itemViewModel.ShowAmountLabel.Value = false;
        }
        // Without an icon, as for null content, a refilled entry keeps its previous picture.
        if (FindIcon(content) is { } icon)
            itemViewModel.IconSprite.Value = icon;
    }

    private ContentItemViewModel Create(IContent? content, Rarity rarity)
    {
        var item = new ContentItemViewModel();
        FillItemViewModel(item, content, rarity);
        return item;
    }

    /// <summary>
    /// The order matters: cash is matched before the general ResourceContent case, because its icon
    /// depends on the amount. A skill takes the icon from the settings if there is one, and
    /// otherwise its own.
    /// </summary>
    private Sprite? FindIcon(IContent? content) =>
        content switch
        {
            ResourceContent { Resource: Cash cash } => assetDatabase.GetSprite(cashIconConfiguration.GetCashIcon(cash.Amount)),
            SkillContent skill => resourcesViewSettings.GetConfig(skill)?.Icon ?? IconOf(skill.SkillId),
            ResourceContent or CharacterContent or CharacterRandomSkillContent or HealCharacterContent or EmptyContent =>
                resourcesViewSettings.GetIcon(content),
            CharacterSkinContent skin => assetDatabase.GetSprite(characterSkinConfiguration.GetRewardIconId(skin.CharacterSkinId)),
            CharacterSkinProgressionRewardContent skin => assetDatabase.GetSprite(
                characterSkinConfiguration.GetRewardIconId(skin.CharacterSkinId)
            ),
            // A gadget without a picture of its own shows its skill's picture.
            GadgetContent gadget => assetDatabase.TryGetSprite(new(gadget.GadgetId.ToString()!), out var own)
                ? own
                : IconOf(gadgetConfiguration.GetDefaultSkills(gadget.GadgetId)[0]),
            _ => null,
        };

    /// <summary>
    /// Creates the skill just to learn its IconId.
    /// </summary>
    private Sprite IconOf(SkillId skill) => assetDatabase.GetSprite(skillFactory.Create(skill, 0).IconId);
}
