/*
 * Keeps the player's active hat on the unit. Equip asks the equipment whether the outfit takes a
 * hat, and the service's events lead to Equip or to removal.
 */
namespace Korrin.Units.CoreUnit;

public sealed class HatSlot(UnitEquipment equipment, IEquipmentService equipmentService)
    : EquipmentSlot(equipment, equipmentService, EquipmentFamilyId.Hat),
        IHatSlot
{
    public override void Equip()
    {
        // If the outfit refuses, nothing changes, and CurrentEquipmentId keeps its value.
        if (Equipment.TakesHat)
            TryEquip(Service.ActiveHat);
    }

    public override void Unequip()
    {
        Equipment.Remove(Service.ActiveHat);
        CurrentEquipmentId = null;
    }

    protected override void OnChosen(EquipmentId equipmentId, EquipmentFamilyId equipmentFamilyId)
    {
        if (equipmentFamilyId == EquipmentFamilyId.Hat)
            Equip();
    }

    protected override void OnDismissed(EquipmentId equipmentId, EquipmentFamilyId equipmentFamilyId)
    {
        if (equipmentFamilyId != EquipmentFamilyId.Hat)
            return;
        // Uses the id from the event, not the service's active hat.
        Equipment.Remove(equipmentId);
        CurrentEquipmentId = null;
    }
}
