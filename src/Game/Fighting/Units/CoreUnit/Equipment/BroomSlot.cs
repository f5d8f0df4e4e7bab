/*
 * Shows the player's active broom and its trail for the length of a ride. Equip or a successful
 * TryEquip starts the ride and Unequip ends it; choices made in between take effect at once, and
 * those made outside a ride are ignored. The trail hangs on the broom, so it is equipped after it
 * and removed before it.
 */
namespace Korrin.Units.CoreUnit;

/// The slot of a broom. Broom and trail are visible only while the unit rides.
public sealed class BroomSlot(UnitEquipment equipment, IEquipmentService equipmentService)
    : EquipmentSlot(equipment, equipmentService, EquipmentFamilyId.Broom),
        IBroomSlot
{
    /// <summary>
    /// Stays true when the broom is dismissed during a ride, which lets OnChosen show the next one.
    /// </summary>
    private bool _isRiding;

    public EquipmentId? CurrentBroomTrailId { get; private set; }

    public override void Equip()
    {
        _isRiding = true;
        CurrentEquipmentId = Service.ActiveBroom;
        if (!string.IsNullOrEmpty(CurrentEquipmentId))
            Equipment.Equip(CurrentEquipmentId);
        // Must follow the broom: UnitEquipment looks up CurrentEquipmentId to find the trail's
        // parent.
        EquipTrail();
    }

    public override void Unequip()
    {
        if (!_isRiding)
            return;
        _isRiding = false;
        TakeOff();
    }

    /// <summary>
    /// Reached through TryEquip, which skips Equip, so the ride has to be marked here for Unequip
    /// to work later.
    /// </summary>
    protected override void OnEquipped(EquipmentId equipmentId)
    {
        _isRiding = true;
        EquipTrail();
    }

    protected override void OnChosen(EquipmentId equipmentId, EquipmentFamilyId equipmentFamilyId)
    {
        if (!_isRiding)
            return;
        if (equipmentFamilyId == EquipmentFamilyId.Broom)
            Equip();
        else if (equipmentFamilyId == EquipmentFamilyId.BroomTrail)
            EquipTrail();
    }

    /// Called when a broom was removed. If the unit is riding, the next broom is shown at once.
    protected override void OnDismissed(EquipmentId equipmentId, EquipmentFamilyId equipmentFamilyId)
    {
        if (!_isRiding)
            return;
        if (equipmentFamilyId == EquipmentFamilyId.Broom)
            TakeOff();
        else if (equipmentFamilyId == EquipmentFamilyId.BroomTrail)
            RemoveTrail();
    }

    private void EquipTrail()
    {
        CurrentBroomTrailId = Service.ActiveBroomTrail;
        if (!string.IsNullOrEmpty(CurrentBroomTrailId))
            Equipment.Equip(CurrentBroomTrailId);
    }

    /// <summary>
    /// Leaves _isRiding alone, because a dismissed broom does not end the ride; Unequip clears it
    /// itself.
    /// </summary>
    private void TakeOff()
    {
        RemoveTrail();
        Equipment.Remove(CurrentEquipmentId);
        CurrentEquipmentId = null;
    }

    private void RemoveTrail()
    {
        Equipment.Remove(CurrentBroomTrailId);
        CurrentBroomTrailId = null;
    }
}
