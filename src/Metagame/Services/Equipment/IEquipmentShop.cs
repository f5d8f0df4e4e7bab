using System.Diagnostics.CodeAnalysis;

namespace Korrin.Common.Metagame.Services;

public enum EquipmentShopItemDisplayState
{
    /// To be bought.
    Price,

    /// Locked.
    Condition,
    Equip,

    /// In use.
    Unequip,
}

/// How the goods of a shop stand with the player.
public interface IEquipmentShopInfoProvider
{
    event Action<EquipmentId, EquipmentFamilyId>? OnStateChanged;
    bool IsOwned(EquipmentId equipmentId);
    bool IsEquipped(EquipmentId? equipmentId);
    bool CanObtain(EquipmentShopItemConfig? item);

    /// What a counter shows first.
    bool TryGetSelectedItemId(IEquipmentShopConfig? config, [NotNullWhen(true)] out EquipmentId? equipmentId);

    /// What costs nothing looks as if one had it.
    EquipmentShopItemDisplayState GetDisplayState(EquipmentShopItemConfig item);

    /// What the button does.
    EquipmentShopItemDisplayState GetActionState(EquipmentShopItemConfig item);
}

public interface IEquipmentShop : IEquipmentShopInfoProvider
{
    ResponseState TryPurchase(EquipmentShopItemConfig? item);
    void Equip(EquipmentId equipmentId);
    void Unequip(EquipmentId? equipmentId);
}
