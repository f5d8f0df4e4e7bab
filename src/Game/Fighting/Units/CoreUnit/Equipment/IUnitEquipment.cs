namespace Korrin.Units.CoreUnit;

/// What a unit wears and carries, apart from its skin.
public interface IUnitEquipment
{
    IBroomSlot BroomSlot { get; }
    IWandSlot WandSlot { get; }
    IHatSlot HatSlot { get; }
    event Action? OnEquipmentUpdate;
    void Equip(EquipmentId equipmentId);

    /// Puts an item on. False for what is not known, has no place on this unit or is on it already.
    bool TryEquip(EquipmentId equipmentId);
    bool TryEquipInSlot(EquipmentId equipmentId);
    void Remove(EquipmentId? equipmentId);
    void RemoveFamily(EquipmentFamilyId equipmentFamilyId);
    bool CanEquip(EquipmentId equipmentId);
    bool HasEquipment(EquipmentId equipmentId);
    SceneObject GetEquippedObject(EquipmentId equipmentId);
    IReadOnlyCollection<EquipmentId> GetEquipment();
}
