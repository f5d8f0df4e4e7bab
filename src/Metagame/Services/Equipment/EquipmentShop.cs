/*
 * Turns the equipment service into a shop: it works out how each item stands for the player, takes
 * payment and passes on requests to equip or put away. The queries combine ownership, the item's
 * conditions and the active item of its family, and GetState turns these into one display state.
 * TryPurchase checks, pays and only then gives the item as content. Changes in the equipment
 * service come back through one handler and leave as OnStateChanged, so listeners also hear of
 * changes that did not start in the shop.
 */
using System.Diagnostics.CodeAnalysis;
using Korrin.Common.Metagame.Configuration.LogicOperations;

namespace Korrin.Common.Metagame.Services;

/// Has no state of its own: the equipment service knows which items are owned and in use.
public sealed class EquipmentShop : IEquipmentShop, IDisposable
{
    private readonly IEquipmentService _equipmentService;
    private readonly IEquipmentConfiguration _equipmentConfiguration;
    private readonly IContentService _contentService;
    private readonly IPriceService _priceService;
    private readonly IConditionService _conditionService;

    public EquipmentShop(
        IEquipmentService equipmentService,
        IEquipmentConfiguration equipmentConfiguration,
        IContentService contentService,
        IPriceService priceService,
        IConditionService conditionService
    )
    {
        _equipmentService = equipmentService;
        _equipmentConfiguration = equipmentConfiguration;
        _contentService = contentService;
        _priceService = priceService;
        _conditionService = conditionService;
        equipmentService.Added += HandleStateChanged;
        equipmentService.Equipped += HandleStateChanged;
        equipmentService.Unequipped += HandleStateChanged;
    }

    public event Action<EquipmentId, EquipmentFamilyId>? OnStateChanged;

    /// <summary>
    /// Takes off the three handlers that the constructor put on. Until then the equipment service
    /// keeps a reference to the shop and goes on calling it.
    /// </summary>
    public void Dispose()
    {
        _equipmentService.Added -= HandleStateChanged;
        _equipmentService.Equipped -= HandleStateChanged;
        _equipmentService.Unequipped -= HandleStateChanged;
    }

    public bool IsOwned(EquipmentId equipmentId) => _equipmentService.HasEquipment(equipmentId);

    /// <summary>
    /// A null or empty id gives false before its family is looked up.
    /// </summary>
    public bool IsEquipped(EquipmentId? equipmentId) =>
        !string.IsNullOrEmpty(equipmentId)
        && equipmentId == GetActiveEquipmentId(_equipmentConfiguration.GetEquipmentFamilyId(equipmentId));

    /// <summary>
    /// True when there is nothing to check: a null item, one without an acquire method, or one
    /// without additional conditions. TryPurchase therefore tests for null by itself.
    /// </summary>
    public bool CanObtain(EquipmentShopItemConfig? item) =>
        item?.AcquireMethod is not { AdditionalConditions: { } conditions } || conditions.All(_conditionService.Check);

    /// <summary>
    /// Goes down a list of choices: the active item, the default one if owned, the first owned
    /// item, then the first item. With A, B and C on sale, only C owned, B as default and nothing
    /// active, the answer is C. A null config, or no item left to fall back on, gives false.
    /// </summary>
    public bool TryGetSelectedItemId(IEquipmentShopConfig? config, [NotNullWhen(true)] out EquipmentId? equipmentId)
    {
        equipmentId = null;
        if (config is null)
            return false;
        // The active item may come from another shop of the same family, so it counts only if this
        // config lists it.
        if (GetActiveEquipmentId(config.Family) is { } active && config.TryGetItemConfig(active, out _))
            equipmentId = active;
        else if (config.DefaultSelectedItemId is { } usual && IsOwned(usual))
            equipmentId = usual;
        else
            equipmentId = (config.Items.FirstOrDefault(item => IsOwned(item.EquipmentId)) ?? config.Items.FirstOrDefault())?.EquipmentId;
        return equipmentId is not null;
    }

    /// <summary>
    /// A free item counts as owned here but not in GetActionState. Not yet owned and with its
    /// conditions met, it shows Equip while its action is still Price, so it has to go through
    /// TryPurchase before Equip accepts it.
    /// </summary>
    public EquipmentShopItemDisplayState GetDisplayState(EquipmentShopItemConfig item) =>
        GetState(item, IsOwned(item.EquipmentId) || IsFree(item));

    public EquipmentShopItemDisplayState GetActionState(EquipmentShopItemConfig item) => GetState(item, IsOwned(item.EquipmentId));

    public ResponseState TryPurchase(EquipmentShopItemConfig? item)
    {
        if (item is null || IsOwned(item.EquipmentId) || !CanObtain(item))
            return ResponseState.Fail;
        // Payment comes before the item is given, so a refused payment leaves the player without
        // it. Any result but Success is reported as NotEnoughResource.
        if (
            item.AcquireMethod is EquipmentShopPurchaseMethodConfig { Price: { } price }
            && _priceService.TryPay(price).ResponseState != ResponseState.Success
        )
            return ResponseState.NotEnoughResource;
        // Buying only adds the item. Wearing it takes a separate call to Equip.
        _contentService.ApplyContent([new EquipmentContent(item.EquipmentId, equipImmediately: false)]);
        return ResponseState.Success;
    }

    /// <summary>
    /// Throws for an item that is not owned, so callers check IsOwned or the action state first.
    /// Unequip is milder and ignores a null or empty id.
    /// </summary>
    public void Equip(EquipmentId equipmentId)
    {
        if (!IsOwned(equipmentId))
            throw new InvalidOperationException($"Attempt to equip not owned equipment {equipmentId}");
        _equipmentService.Equip(equipmentId);
    }

    public void Unequip(EquipmentId? equipmentId)
    {
        if (!string.IsNullOrEmpty(equipmentId))
            _equipmentService.Unequip(equipmentId);
    }

    /// <summary>
    /// The condition is tested first, so a locked item gives Condition whatever isOwned says. The
    /// caller decides what counts as owned, which is the whole difference between the display and
    /// the action state.
    /// </summary>
    private EquipmentShopItemDisplayState GetState(EquipmentShopItemConfig item, bool isOwned)
    {
        if (!CanObtain(item))
            return EquipmentShopItemDisplayState.Condition;
        if (!isOwned)
            return EquipmentShopItemDisplayState.Price;
        return IsEquipped(item.EquipmentId) ? EquipmentShopItemDisplayState.Unequip : EquipmentShopItemDisplayState.Equip;
    }

    private EquipmentId? GetActiveEquipmentId(EquipmentFamilyId family) =>
        family == EquipmentFamilyId.Wand ? _equipmentService.ActiveWand
        : family == EquipmentFamilyId.Broom ? _equipmentService.ActiveBroom
        : family == EquipmentFamilyId.BroomTrail ? _equipmentService.ActiveBroomTrail
        : null;

    private static bool IsFree(EquipmentShopItemConfig item) =>
        item.AcquireMethod is EquipmentShopPurchaseMethodConfig { Price: FreePrice };

    private void HandleStateChanged(EquipmentId equipmentId, EquipmentFamilyId family) => OnStateChanged?.Invoke(equipmentId, family);
}
