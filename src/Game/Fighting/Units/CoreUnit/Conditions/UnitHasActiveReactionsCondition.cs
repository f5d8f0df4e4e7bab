/*
 * Passes while a reaction is active; without a reaction manager it fails.
 */
namespace Korrin.Units.CoreUnit;

public sealed class UnitHasActiveReactionsCondition : IUnitCondition
{
    public bool IsPassed(IUnit unit) => unit.CombatManager.ReactionManager is { HasActive: true };
}
