namespace Korrin.Units;

/// How a kind of unit thinks: enemies and companions each have their own.
public interface IBehaviourConfig;
