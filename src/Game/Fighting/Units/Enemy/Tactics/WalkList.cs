namespace Korrin.Units;

/// Tactics drawn by weight.
public sealed class WalkList : ValuesSplitter<MovementTactic>;
