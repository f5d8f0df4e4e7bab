/*
 * Makes reactions through the container and hands them the unit; a type missing from
 * UnitReactionsUtility is logged and gives null, which UnitReactionManager turns into an
 * exception.
 */
namespace Korrin.Units.CoreUnit.Combat;

public sealed class UnitReactionsFactory(Container container) : IUnitReactionsFactory
{
    public IUnitReaction? Build(Type reactionType, IUnit unit)
    {
        if (UnitReactionsUtility.ReactionTypes.Contains(reactionType))
            return (IUnitReaction)container.Make(reactionType, unit);
        Log.Error($"The unit reaction of type {reactionType.Name} is not supported yet.");
        return null;
    }
}
