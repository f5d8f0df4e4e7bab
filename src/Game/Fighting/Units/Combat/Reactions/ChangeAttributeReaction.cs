/*
 * Applies one list of attributes and then strips the other, all within Start; there is no OnEnd
 * that takes the changes back when the reaction is over.
 */
namespace Korrin.Units.CoreUnit.Combat;

public sealed class ChangeAttributeReactionData : UnitReactionData
{
    public IReadOnlyList<UnitAttribute> AddAttributes { get; init; } = [];
    public IReadOnlyList<UnitAttribute> RemoveAttributes { get; init; } = [];
}

/// Changes the unit's attributes permanently.
public sealed class ChangeAttributeReaction(IUnit unit) : UnitReaction<ChangeAttributeReactionData>(unit)
{
    protected override void Start()
    {
        Attributes.TryApply(Data.AddAttributes);
        Attributes.Strip(Data.RemoveAttributes);
        Complete();
    }
}
