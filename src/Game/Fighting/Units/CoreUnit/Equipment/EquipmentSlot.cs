/*
 * Links one equipment family to the player's choice in the equipment service. The service's events
 * arrive for all families, so subclasses filter them in OnChosen and OnDismissed. TryEquip puts on
 * a given item through UnitEquipment, records it and then calls OnEquipped for the family's extra
 * work.
 */
namespace Korrin.Units.CoreUnit;

/// Holds one item of a family. While subscribed, it follows the player's choice.
public abstract class EquipmentSlot(UnitEquipment equipment, IEquipmentService equipmentService, EquipmentFamilyId family) : IEquipmentSlot
{
    public EquipmentId? CurrentEquipmentId { get; protected set; }

    protected UnitEquipment Equipment => equipment;
    protected IEquipmentService Service => equipmentService;

    /// <summary>
    /// Pair each call with one to unsubscribe; a second subscription would make each event run
    /// twice.
    /// </summary>
    public void SubscribeToEquipmentEvents()
    {
        equipmentService.Equipped += OnChosen;
        equipmentService.Unequipped += OnDismissed;
    }

    public void UnsubscribeFromEquipmentEvents()
    {
        equipmentService.Equipped -= OnChosen;
        equipmentService.Unequipped -= OnDismissed;
    }

    public abstract void Equip();
    public abstract void Unequip();

    /// Equips an item. Also returns true if the item is already equipped.
    public bool TryEquip(EquipmentId? equipmentId)
    {
        // An unknown item has a null family and is refused here too.
        if (string.IsNullOrWhiteSpace(equipmentId) || equipment.FamilyOf(equipmentId) != family)
            return false;
        // UnitEquipment also returns false for an item already worn, so HasEquipment separates
        // that case from a real refusal.
        if (!equipment.TryEquip(equipmentId) && !equipment.HasEquipment(equipmentId))
            return false;
        // Set before OnEquipped, since the broom slot needs it there to attach the trail.
        CurrentEquipmentId = equipmentId;
        OnEquipped(equipmentId);
        return true;
    }

    protected virtual void OnEquipped(EquipmentId equipmentId) { }

    protected abstract void OnChosen(EquipmentId equipmentId, EquipmentFamilyId equipmentFamilyId);
    protected abstract void OnDismissed(EquipmentId equipmentId, EquipmentFamilyId equipmentFamilyId);
}
