namespace Korrin.Units.CoreUnit;

/// Makes the machine that fits a unit.
public interface IAbstractMovementStateMachineFactory
{
    IMovementStateMachineFactory GetFactory(IUnit unit);
    IMovementStateMachine GetStateMachine(IUnit unit);
}
