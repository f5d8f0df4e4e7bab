namespace Korrin.Units.CoreUnit.Combat;

public interface IUnitReactionsFactory
{
    /// None for what is no reaction.
    IUnitReaction? Build(Type reactionType, IUnit unit);
}
