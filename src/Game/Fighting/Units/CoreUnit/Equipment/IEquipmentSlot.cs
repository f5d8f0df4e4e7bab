namespace Korrin.Units.CoreUnit;

/// A place for one item, which the player chooses.
public interface IEquipmentSlot
{
    EquipmentId? CurrentEquipmentId { get; }

    /// Starts following the player's choice.
    void SubscribeToEquipmentEvents();
    void UnsubscribeFromEquipmentEvents();

    /// Equips the item that the player has chosen.
    void Equip();
    bool TryEquip(EquipmentId? equipmentId);
    void Unequip();
}

public interface IBroomSlot : IEquipmentSlot;

public interface IWandSlot : IEquipmentSlot;

public interface IHatSlot : IEquipmentSlot;
