/*
 * Declared per unit: to hear of a death, subscribe on that unit's bus.
 */
namespace Korrin.Units.CoreUnit;

public sealed record UnitDeathSignal(IUnit Unit);
