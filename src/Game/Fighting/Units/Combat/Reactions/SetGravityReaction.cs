/*
 * Ends in the same call that starts it and sets gravity from its data on completion; an
 * interruption turns gravity on whatever the data says.
 */
namespace Korrin.Units.CoreUnit.Combat;

public sealed class SetGravityReactionData : UnitReactionData
{
    public bool Gravity { get; init; }
}

/// Switches the unit's gravity on or off.
public sealed class SetGravityReaction(IUnit unit) : UnitReaction<SetGravityReactionData>(unit)
{
    protected override void Start() => Complete();

    protected override void OnComplete() => Unit.Body.Gravity = Data.Gravity;

    protected override void OnInterrupt() => Unit.Body.Gravity = true;
}
