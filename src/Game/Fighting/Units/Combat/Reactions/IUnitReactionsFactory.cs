namespace Korrin.Units.CoreUnit.Combat;

public interface IUnitReactionsFactory
{
    /// Makes a reaction; none for what is no reaction.
    IUnitReaction? Build(Type reactionType, IUnit unit);
}
