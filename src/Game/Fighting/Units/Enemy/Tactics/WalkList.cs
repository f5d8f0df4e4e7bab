namespace Korrin.Units;

/// Tactics with weights for the random choice.
public sealed class WalkList : ValuesSplitter<MovementTactic>;
