namespace Korrin.Units.CoreUnit;

public readonly record struct UnitDeathSignal(IUnit Unit);
