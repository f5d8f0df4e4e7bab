namespace Korrin.Units.CoreUnit;

/// The movement settings for each kind of unit.
public interface IMovementStateMachineFactoryConfiguration
{
    ThirdPersonMovementSettings GetStateMachineSettings(IUnit unit);
    MovementStateMachineFactoryType GetStateMachineFactoryType(IUnit unit);
}
