using System.Diagnostics.CodeAnalysis;

namespace Korrin.Common.Metagame.Services;

public enum EquipmentShopItemDisplayState
{
    /// The item can be bought.
    Price,

    /// The item is locked by a condition.
    Condition,
    Equip,

    /// The item is in use, and can be put away.
    Unequip,
}

/// Tells which items of a shop the player owns, uses or can have.
public interface IEquipmentShopInfoProvider
{
    event Action<EquipmentId, EquipmentFamilyId>? OnStateChanged;
    bool IsOwned(EquipmentId equipmentId);
    bool IsEquipped(EquipmentId? equipmentId);
    bool CanObtain(EquipmentShopItemConfig? item);

    /// The item that a counter shows first.
    bool TryGetSelectedItemId(IEquipmentShopConfig? config, [NotNullWhen(true)] out EquipmentId? equipmentId);

    /// How an item looks. One that costs nothing looks as if the player had it.
    EquipmentShopItemDisplayState GetDisplayState(EquipmentShopItemConfig item);

    /// What the item's button does.
    EquipmentShopItemDisplayState GetActionState(EquipmentShopItemConfig item);
}

public interface IEquipmentShop : IEquipmentShopInfoProvider
{
    ResponseState TryPurchase(EquipmentShopItemConfig? item);
    void Equip(EquipmentId equipmentId);
    void Unequip(EquipmentId? equipmentId);
}
