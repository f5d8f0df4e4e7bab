namespace Korrin.Common.Metagame.Services;

/// What the player has chosen to wear and hold.
public interface IEquipmentService
{
    EquipmentId? ActiveBroom { get; }
    EquipmentId? ActiveBroomTrail { get; }
    EquipmentId? ActiveHat { get; }
    EquipmentId? ActiveWand { get; }
    event Action<EquipmentId, EquipmentFamilyId>? Equipped;
    event Action<EquipmentId, EquipmentFamilyId>? Unequipped;
}
