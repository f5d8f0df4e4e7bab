namespace Korrin.Units;

/// Everybody who fights at the player's side.
public interface ICompanionsManager
{
    IReadOnlyList<IUnit> Companions { get; }
}
