namespace Korrin.Units.CoreUnit;

public readonly record struct UnitLandedSignal(IUnit Unit);
