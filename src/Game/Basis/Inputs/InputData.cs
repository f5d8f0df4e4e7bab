namespace Korrin.Infrastructure;

/// The player's input for moving: x to the right, y ahead.
public readonly record struct InputData(Vector2 Direction, Vector2 HeightControlDirection = default, bool IsMovementJoystickTouched = false)
{
    public static InputData Zero => default;
}
