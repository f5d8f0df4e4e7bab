/*
 * Equips the player's active wand and makes the WandWeapon on its object the unit's current
 * weapon. Equip passes through TryEquip, which attaches the object and then calls OnEquipped;
 * Unequip and a dismissal both end in PutAway.
 */
namespace Korrin.Units.CoreUnit;

/// The slot of a wand, which becomes a weapon in the unit's hand.
public sealed class WandSlot(UnitEquipment equipment, IEquipmentService equipmentService)
    : EquipmentSlot(equipment, equipmentService, EquipmentFamilyId.Wand),
        IWandSlot
{
    public override void Equip() => TryEquip(Service.ActiveWand);

    public override void Unequip() => PutAway(Service.ActiveWand);

    /// <summary>
    /// Also runs if the wand was already attached, so the weapon is handed over again.
    /// </summary>
    protected override void OnEquipped(EquipmentId equipmentId)
    {
        // The object is sure to exist, since TryEquip has just confirmed it. Without a WandWeapon
        // it is only shown.
        if (Equipment.GetEquippedObject(equipmentId).Find<WandWeapon>() is { } wand)
            Equipment.Unit.Weapons.EquipWeapon(wand);
    }

    protected override void OnChosen(EquipmentId equipmentId, EquipmentFamilyId equipmentFamilyId)
    {
        if (equipmentFamilyId == EquipmentFamilyId.Wand)
            Equip();
    }

    protected override void OnDismissed(EquipmentId equipmentId, EquipmentFamilyId equipmentFamilyId)
    {
        if (equipmentFamilyId == EquipmentFamilyId.Wand)
            PutAway(equipmentId);
    }

    private void PutAway(EquipmentId? equipmentId)
    {
        // The weapon is dropped before Remove discards the wand's entry and object.
        Equipment.Unit.Weapons.DropCurrentWeapon(destroy: true, Vector3.Zero, startTriggers: true);
        Equipment.Remove(equipmentId);
        CurrentEquipmentId = null;
    }
}
