namespace Korrin.Common.Metagame.Configuration;

public interface IEquipmentConfiguration
{
    EquipmentItemConfig GetEquipmentItemConfig(EquipmentId equipmentId);
    EquipmentFamilyId GetEquipmentFamilyId(EquipmentId equipmentId);
    IEnumerable<EquipmentItemConfig> GetFamily(EquipmentFamilyId family);
}

public sealed class EquipmentConfiguration(IEquipmentSetConfig config) : IEquipmentConfiguration
{
    public EquipmentItemConfig GetEquipmentItemConfig(EquipmentId equipmentId) => config.GetEquipmentItemConfig(equipmentId);

    public EquipmentFamilyId GetEquipmentFamilyId(EquipmentId equipmentId) => GetEquipmentItemConfig(equipmentId).Family;

    public IEnumerable<EquipmentItemConfig> GetFamily(EquipmentFamilyId family) => config.Where(item => item.Family == family);
}
