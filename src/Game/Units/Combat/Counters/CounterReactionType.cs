namespace Korrin.Units.CoreUnit.Combat;

/// A way to answer a hit.
public sealed class CounterReactionType(string? value = "") : StringEntityId<CounterReactionType>(value);
