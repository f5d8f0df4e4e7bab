namespace Korrin.Units.CoreUnit;

/// How each kind of unit moves.
public interface IMovementStateMachineFactoryConfiguration
{
    ThirdPersonMovementSettings GetStateMachineSettings(IUnit unit);
    MovementStateMachineFactoryType GetStateMachineFactoryType(IUnit unit);
}
