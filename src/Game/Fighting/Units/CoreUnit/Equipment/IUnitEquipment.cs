namespace Korrin.Units.CoreUnit;

/// The equipment of a unit, without its skin.
public interface IUnitEquipment
{
    IBroomSlot BroomSlot { get; }
    IWandSlot WandSlot { get; }
    IHatSlot HatSlot { get; }
    event Action? OnEquipmentUpdate;
    void Equip(EquipmentId equipmentId);

    /// Equips an item. Returns false if the item is unknown, has no place on this unit or is already equipped.
    bool TryEquip(EquipmentId equipmentId);
    bool TryEquipInSlot(EquipmentId equipmentId);
    void Remove(EquipmentId? equipmentId);
    void RemoveFamily(EquipmentFamilyId equipmentFamilyId);
    bool CanEquip(EquipmentId equipmentId);
    bool HasEquipment(EquipmentId equipmentId);
    SceneObject GetEquippedObject(EquipmentId equipmentId);
    IReadOnlyCollection<EquipmentId> GetEquipment();
}
