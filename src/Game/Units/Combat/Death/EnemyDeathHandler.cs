/*
 * Dies and revives by the steps of AbstractDeathHandler, with none of them changed.
 */
namespace Korrin.Units.CoreUnit.Combat;

public sealed class EnemyDeathHandler(IUnit unit, ISignalObserver signalObserver) : AbstractDeathHandler(unit, signalObserver);
