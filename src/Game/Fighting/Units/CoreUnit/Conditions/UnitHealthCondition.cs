namespace Korrin.Units.CoreUnit;

/// Passes with more health than this share of the whole.
public sealed class UnitHealthCondition : IUnitCondition
{
    public float Health { get; init; }

    public bool IsPassed(IUnit unit) => unit.Health.Normalize > Health;
}
