/*
 * Shows the texts beside a shop item. The base class keeps the item's config and passes each
 * display state on, and the sealed class turns that state into a visible group and freshly filled
 * labels. Initialize stores the config and applies the first state; later states come through
 * SetDisplayState alone. HasRoom is read only while the labels are filled, so it must be set
 * before the state that should reflect it.
 */
using Newtonsoft.Json;

namespace Korrin.World;

/// The text beside an item.
public abstract class AbstractEquipmentShopSlotViewController : SceneComponent
{
    /// <summary>
    /// Null until Initialize has run, so a subclass must cope with a state that arrives earlier.
    /// </summary>
    protected EquipmentShopItemConfig? ItemConfig { get; private set; }

    /// True if there is space for the item's properties or missing conditions. A price tag only shows that it is locked.
    [JsonIgnore]
    public bool HasRoom { get; set; }

    public void Initialize(EquipmentShopItemConfig itemConfig, EquipmentShopItemDisplayState displayState)
    {
        // The config must be stored first, because the state handler reads it to fill the labels.
        ItemConfig = itemConfig;
        SetDisplayState(displayState);
    }

    public void SetDisplayState(EquipmentShopItemDisplayState displayState) => OnDisplayStateChanged(displayState);

    protected abstract void OnDisplayStateChanged(EquipmentShopItemDisplayState displayState);
}

/// Texts beside an item, with one group for each state. Groups that a counter doesn't have are skipped.
public sealed class EquipmentShopSlotViewController : AbstractEquipmentShopSlotViewController
{
    public SceneObject? PriceRoot { get; init; }
    public SceneObject? ConditionRoot { get; init; }
    public SceneObject? EquipRoot { get; init; }
    public SceneObject? UnequipRoot { get; init; }
    public Label? PriceText { get; init; }
    public Label? ConditionText { get; init; }
    public Label? EquipText { get; init; }
    public Label? UnequipText { get; init; }

    /// Text ids, or plain text.
    public LocalizationId EquipLabel { get; init; } = new("Equip");
    public LocalizationId UnequipLabel { get; init; } = new("Unequip");
    public LocalizationId LockedLabel { get; init; } = new("Condition");

    protected override void OnDisplayStateChanged(EquipmentShopItemDisplayState displayState)
    {
        // Each group is compared with its own state, so a state that matches none of them hides
        // all four.
        PriceRoot?.IsActive = displayState == EquipmentShopItemDisplayState.Price;
        ConditionRoot?.IsActive = displayState == EquipmentShopItemDisplayState.Condition;
        EquipRoot?.IsActive = displayState == EquipmentShopItemDisplayState.Equip;
        UnequipRoot?.IsActive = displayState == EquipmentShopItemDisplayState.Unequip;
        // Without a config the groups have already switched, but the labels keep their old text.
        if (ItemConfig is not { } item)
            return;
        PriceText?.Text = EquipmentShopDisplayTextUtility.FormatPrice((item.AcquireMethod as EquipmentShopPurchaseMethodConfig)?.Price);
        ConditionText?.Text = GetConditionText(item);
        EquipText?.Text = EquipmentShopDisplayTextUtility.GetLocalizedText(EquipLabel);
        UnequipText?.Text = EquipmentShopDisplayTextUtility.GetLocalizedText(UnequipLabel);
    }

    /// <summary>
    /// The first case that applies wins: the locked label if there is no room, then the item's own
    /// text if it isn't empty, then its conditions. So an item with its own text still shows just
    /// the locked label while HasRoom is false.
    /// </summary>
    private string GetConditionText(EquipmentShopItemConfig item) =>
        !HasRoom ? EquipmentShopDisplayTextUtility.GetLocalizedText(LockedLabel)
        : item.ExtraCharacteristicsLocalizationId is { } special && !string.IsNullOrEmpty(special)
            ? EquipmentShopDisplayTextUtility.GetLocalizedText(special)
        : EquipmentShopDisplayTextUtility.FormatConditions(
            item.AcquireMethod?.AdditionalConditions,
            EquipmentShopDisplayTextUtility.GetLocalizedText(LockedLabel)
        );
}
