using R3;

namespace Korrin.Session;

/// The player's hand on the camera.
public interface IRotationInput
{
    /// How far the hand turns the camera, to the right and up.
    ReadOnlyReactiveProperty<Vector2> Swipe { get; }

    /// While the player turns the camera.
    ReadOnlyReactiveProperty<bool> IsScreenTouched { get; }
}
