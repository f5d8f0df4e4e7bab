namespace Korrin.Units.CoreUnit.Combat;

public interface IUnitReactionsFactory
{
    /// Creates a reaction; null for a type that is no reaction.
    IUnitReaction? Build(Type reactionType, IUnit unit);
}
