/*
 * Holds a list of reaction data; the copy constructor clones the entries in order, skips null ones
 * and turns a null source into an empty list.
 */
namespace Korrin.Units.CoreUnit.Combat;

/// The reactions of a unit, in order.
public sealed class ReactionsDataPack
{
    public ReactionsDataPack() { }

    public ReactionsDataPack(ReactionsDataPack? source)
    {
        if (source is null)
            return;
        foreach (var reaction in source.Reactions)
            if (reaction is not null)
                Reactions.Add(reaction.Clone());
    }

    public List<UnitReactionData> Reactions { get; init; } = [];
}
