namespace Korrin.Units.CoreUnit;

/// Makes the machine of one unit.
public interface IMovementStateMachineFactory
{
    IMovementStateMachine GetStateMachine(ThirdPersonMovementSettings settings);
}
