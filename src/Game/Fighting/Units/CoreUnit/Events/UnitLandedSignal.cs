namespace Korrin.Units.CoreUnit;

/// Fired at the end of a landing, after a fall, a jump or a flight.
public sealed record UnitLandedSignal(IUnit Unit);
