namespace Korrin.Units;

public interface IUnitProvider
{
    /// The unit; null until it exists.
    IUnit? Unit { get; }
    bool IsUnitExist { get; }
}

/// Always the same unit.
public sealed class UnitProvider(IUnit unit) : IUnitProvider
{
    public IUnit Unit => unit;
    public bool IsUnitExist => true;
}
