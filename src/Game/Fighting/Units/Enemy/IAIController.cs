namespace Korrin.Units;

/// The controller of a unit, as movement tactics see it.
public interface IAIController
{
    IUnit Unit { get; }
    IAIMovement AIMovement { get; }
    IUnit? Target { get; }
}
