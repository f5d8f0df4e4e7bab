namespace Korrin.Units.CoreUnit;

/// A condition that several documents share.
public sealed class UnitConditionPreset : Asset
{
    public required IUnitCondition Condition { get; init; }
}
