/*
 * Saves a list of equipment ids beside the active id for each slot. In a new game an active id is
 * a fresh `EquipmentId`, not null.
 */
namespace Korrin.Common.Metagame.State;

public sealed class EquipmentState
{
    public List<EquipmentId> EquipmentSet { get; set; } = [];
    public BroomSlotState BroomSlotState { get; set; } = new();
    public EquipmentId ActiveWand { get; set; } = new();
    public EquipmentId ActiveHat { get; set; } = new();
}

public sealed class BroomSlotState
{
    public EquipmentId ActiveBroom { get; set; } = new();
    public EquipmentId ActiveBroomTrail { get; set; } = new();
}
