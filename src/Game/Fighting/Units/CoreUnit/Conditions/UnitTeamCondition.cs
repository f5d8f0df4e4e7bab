/*
 * Passes only if the unit's team equals the configured one.
 */
namespace Korrin.Units.CoreUnit;

public sealed class UnitTeamCondition : IUnitCondition
{
    public UnitTeam TeamType { get; init; }

    public bool IsPassed(IUnit unit) => unit.Team == TeamType;
}
