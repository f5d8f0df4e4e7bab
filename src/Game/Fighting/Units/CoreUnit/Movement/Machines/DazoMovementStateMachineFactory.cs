/*
 * Replaces the landing condition of `GlidingMovementStateMachineFactory`.
 */
namespace Korrin.Units.CoreUnit;

/// Glides on a board.
public sealed class DazoMovementStateMachineFactory(
    IUnit unit,
    ICameraManager cameraManager,
    IInputManager inputManager,
    IRotationInput rotationInput
) : GlidingMovementStateMachineFactory(unit, cameraManager, inputManager, rotationInput)
{
    /// <summary>
    /// Only a running skill delays the landing; a reaction does not, unlike in `CanStartLanding`.
    /// </summary>
    protected override bool LandsFromFlight() => IsLanding && !HasActiveSkills;
}
