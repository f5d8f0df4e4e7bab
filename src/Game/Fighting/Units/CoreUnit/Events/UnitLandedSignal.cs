namespace Korrin.Units.CoreUnit;

public sealed record UnitLandedSignal(IUnit Unit);
