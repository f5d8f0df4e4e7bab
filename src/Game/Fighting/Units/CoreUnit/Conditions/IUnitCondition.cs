/*
 * Fixes the subject to a unit, so that combinations accept only matching parts.
 */
namespace Korrin.Units.CoreUnit;

public interface IUnitCondition : ICondition<IUnit>;
