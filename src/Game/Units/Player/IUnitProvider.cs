namespace Korrin.Units;

public interface IUnitProvider
{
    /// None until the player is there.
    IUnit? Unit { get; }
}
