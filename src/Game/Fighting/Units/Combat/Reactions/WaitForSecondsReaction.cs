/*
 * Start only sets a timer for Duration, whose end completes the reaction and lets the manager
 * start the next.
 */
namespace Korrin.Units.CoreUnit.Combat;

public sealed class WaitForSecondsReactionData : UnitReactionData
{
    public float Duration { get; init; }
}

/// A pause before the next reaction.
public sealed class WaitForSecondsReaction(IUnit unit) : UnitReaction<WaitForSecondsReactionData>(unit)
{
    protected override void Start() => CompleteAfter(Data.Duration);
}
