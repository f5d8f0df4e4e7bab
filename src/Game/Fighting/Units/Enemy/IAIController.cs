namespace Korrin.Units;

/// The mind of a unit, as its ways to move see it.
public interface IAIController
{
    IUnit Unit { get; }
    IAIMovement AIMovement { get; }
    IUnit? Target { get; }
}
