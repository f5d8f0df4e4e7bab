namespace Korrin.Common.Metagame.Configuration.Data;

/// An item that heroes wear or hold.
public sealed class EquipmentItemConfig
{
    public EquipmentId Id { get; set; } = null!;
    public EquipmentFamilyId Family { get; set; } = null!;
    public GameObjectAssetId ObjectAssetId { get; set; } = null!;
    public List<EquipmentItemUnitPositioningConfig> PositioningConfigs { get; set; } = [];
}
