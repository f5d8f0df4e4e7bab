namespace Korrin.Units;

/// The behaviour of a unit preset. Enemies and companions have different ones.
public interface IBehaviourConfig;
