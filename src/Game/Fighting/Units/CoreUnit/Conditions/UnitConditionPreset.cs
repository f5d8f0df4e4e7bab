/*
 * Wraps one unit condition in an asset and leaves the check to it.
 */
namespace Korrin.Units.CoreUnit;

/// A condition that several documents share.
public sealed class UnitConditionPreset : Asset, IUnitCondition
{
    public required IUnitCondition Condition { get; init; }

    /// <summary>
    /// The inner condition gets its services here, before it is asked.
    /// </summary>
    public void Construct(Container container) => container.Inject(Condition);

    public bool IsPassed(IUnit unit) => Condition.IsPassed(unit);
}
