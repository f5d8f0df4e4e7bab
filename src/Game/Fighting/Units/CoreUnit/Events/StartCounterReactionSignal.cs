/*
 * Declared per unit, so a counter reaction stays on that unit's bus.
 */
namespace Korrin.Units.CoreUnit;

public sealed record StartCounterReactionSignal(CounterReactionType ReactionType);
