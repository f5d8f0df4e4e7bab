namespace Korrin.Units.CoreUnit;

/// A place for one item, which the player chooses.
public interface IEquipmentSlot
{
    EquipmentId? CurrentEquipmentId { get; }

    /// From now on it follows what the player chooses.
    void SubscribeToEquipmentEvents();
    void UnsubscribeFromEquipmentEvents();

    /// What the player has chosen.
    void Equip();
    bool TryEquip(EquipmentId? equipmentId);
    void Unequip();
}

public interface IBroomSlot : IEquipmentSlot;

public interface IWandSlot : IEquipmentSlot;

public interface IHatSlot : IEquipmentSlot;
