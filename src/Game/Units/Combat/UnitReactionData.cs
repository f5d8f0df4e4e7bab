namespace Korrin.Units.CoreUnit.Combat;

/// What happens to a unit that is hit, falls or burns.
public abstract class UnitReactionData;
