namespace Korrin.Units.CoreUnit;

/// Passes if the unit has more than this share of its full health.
public sealed class UnitHealthCondition : IUnitCondition
{
    public float Health { get; init; }

    public bool IsPassed(IUnit unit) => unit.Health.Normalize > Health;
}
