namespace Korrin.Common.Metagame.Services;

/// What the player has chosen to wear and hold.
public interface IEquipmentService
{
    EquipmentId? ActiveWand { get; }
    EquipmentId? ActiveBroom { get; }
    EquipmentId? ActiveBroomTrail { get; }
    EquipmentId? ActiveHat { get; }
    event Action<EquipmentId, EquipmentFamilyId>? Equipped;
    event Action<EquipmentId, EquipmentFamilyId>? Unequipped;
    event Action<EquipmentId, EquipmentFamilyId>? Added;

    /// Gives the player an item, and returns whether it is new.
    bool TryAddEquipment(EquipmentId equipmentId, bool equipImmediately);
    bool CanEquip(EquipmentId equipmentId);
    bool HasEquipment(EquipmentId equipmentId);
    void Equip(EquipmentId equipmentId);
    void Unequip(EquipmentId equipmentId);

    /// Puts wand and hat away.
    void Reset();
}
