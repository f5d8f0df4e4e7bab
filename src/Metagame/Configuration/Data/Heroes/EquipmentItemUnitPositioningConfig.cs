namespace Korrin.Common.Metagame.Configuration.Data;

/// Where an item sits on one kind of unit.
public sealed class EquipmentItemUnitPositioningConfig
{
    public UnitId UnitId { get; set; } = null!;

    /// Whether the item hangs on one of the human bones. Else the path names the bone.
    public bool IsHumanBone { get; set; }
    public HumanBone Bone { get; set; }
    public string? BonePath { get; set; }
    public Vector3 Position { get; set; }

    /// The item's turn in degrees.
    public Vector3 Rotation { get; set; }
    public Vector3 Scale { get; set; }
}
