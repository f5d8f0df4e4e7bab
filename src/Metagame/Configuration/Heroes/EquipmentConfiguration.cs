namespace Korrin.Common.Metagame.Configuration;

public interface IEquipmentConfiguration
{
    EquipmentItemConfig GetEquipmentItemConfig(EquipmentId equipmentId);
    EquipmentFamilyId GetEquipmentFamilyId(EquipmentId equipmentId);
}

public sealed class EquipmentConfiguration(IEquipmentSetConfig config) : IEquipmentConfiguration
{
    public EquipmentItemConfig GetEquipmentItemConfig(EquipmentId equipmentId) => config.GetEquipmentItemConfig(equipmentId);

    public EquipmentFamilyId GetEquipmentFamilyId(EquipmentId equipmentId) => GetEquipmentItemConfig(equipmentId).Family;
}
