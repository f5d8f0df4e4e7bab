namespace Korrin.Units.CoreUnit;

public readonly record struct StartCounterReactionSignal(CounterReactionType ReactionType);
