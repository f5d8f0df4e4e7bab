namespace Korrin.Common.Metagame.Core;

/// A slot for equipment.
public sealed class EquipmentFamilyId(string? value = "") : StringEntityId<EquipmentFamilyId>(value)
{
    public static readonly EquipmentFamilyId Broom = new("Broom");
    public static readonly EquipmentFamilyId BroomTrail = new("BroomTrail");
    public static readonly EquipmentFamilyId Wand = new("Wand");
    public static readonly EquipmentFamilyId Hat = new("Hat");
}
