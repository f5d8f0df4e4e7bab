namespace Korrin.Units.CoreUnit;

/// Glides on a coat.
public sealed class VuvivorMovementStateMachineFactory(
    IUnit unit,
    ICameraManager cameraManager,
    IInputManager inputManager,
    IRotationInput rotationInput
) : GlidingMovementStateMachineFactory(unit, cameraManager, inputManager, rotationInput);
