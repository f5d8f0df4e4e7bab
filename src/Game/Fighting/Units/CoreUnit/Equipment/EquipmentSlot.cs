namespace Korrin.Units.CoreUnit;

/// Holds one item of a family, in step with the player's choice while it listens.
public abstract class EquipmentSlot(UnitEquipment equipment, IEquipmentService equipmentService, EquipmentFamilyId family) : IEquipmentSlot
{
    public EquipmentId? CurrentEquipmentId { get; protected set; }

    protected UnitEquipment Equipment => equipment;
    protected IEquipmentService Service => equipmentService;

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

    /// Puts an item on. True also for the one that is on already.
    public bool TryEquip(EquipmentId? equipmentId)
    {
        if (string.IsNullOrWhiteSpace(equipmentId) || equipment.FamilyOf(equipmentId) != family)
            return false;
        if (!equipment.TryEquip(equipmentId) && !equipment.HasEquipment(equipmentId))
            return false;
        CurrentEquipmentId = equipmentId;
        OnEquipped(equipmentId);
        return true;
    }

    protected virtual void OnEquipped(EquipmentId equipmentId) { }

    protected abstract void OnChosen(EquipmentId equipmentId, EquipmentFamilyId equipmentFamilyId);
    protected abstract void OnDismissed(EquipmentId equipmentId, EquipmentFamilyId equipmentFamilyId);
}
