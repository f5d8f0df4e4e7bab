namespace Korrin.Common.Metagame.Configuration.Data;

public interface IEquipmentSetConfig : IEnumerable<EquipmentItemConfig>
{
    EquipmentItemConfig GetEquipmentItemConfig(EquipmentId equipmentId);
}

public sealed class EquipmentSetConfig : ListConfigAsset<EquipmentItemConfig>, IEquipmentSetConfig
{
    public EquipmentItemConfig GetEquipmentItemConfig(EquipmentId equipmentId) =>
        this.FindSingle(equipmentId.NotEmpty(), static (item, id) => item.Id == id)
        ?? throw new ConfigurationException($"EquipmentItemConfig not found for EquipmentId: {equipmentId}");
}
