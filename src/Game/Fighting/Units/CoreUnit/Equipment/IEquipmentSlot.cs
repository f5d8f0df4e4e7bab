namespace Korrin.Units.CoreUnit;

/// A place for one item, which the player chooses.
public interface IEquipmentSlot
{
    EquipmentId? CurrentEquipmentId { get; }

    /// Makes it follow what the player chooses from now on.
    void SubscribeToEquipmentEvents();
    void UnsubscribeFromEquipmentEvents();

    /// Puts on what the player has chosen.
    void Equip();
    bool TryEquip(EquipmentId? equipmentId);
    void Unequip();
}

public interface IBroomSlot : IEquipmentSlot;

public interface IWandSlot : IEquipmentSlot;

public interface IHatSlot : IEquipmentSlot;
