namespace Korrin.Units.CoreUnit;

public sealed class CompanionEquipment : UnitEquipment;
