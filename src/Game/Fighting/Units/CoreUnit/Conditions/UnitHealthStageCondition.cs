/*
 * Compares the unit's health stage, as the first operand, with the configured stage.
 */
namespace Korrin.Units.CoreUnit;

public sealed class UnitHealthStageCondition : IUnitCondition
{
    public LogicOperator UnitStage { get; init; }
    public int Stage { get; init; }

    public bool IsPassed(IUnit unit) => MathUtility.Compare(unit.State.HealthStage, Stage, UnitStage);
}
