/*
 * Follows AbstractDeathHandler in every step, under a type of its own.
 */
namespace Korrin.Units.CoreUnit.Combat;

public sealed class PlayerDeathHandler(IUnit unit, ISignalObserver signalObserver) : AbstractDeathHandler(unit, signalObserver);
