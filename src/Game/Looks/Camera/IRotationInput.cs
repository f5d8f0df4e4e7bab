using R3;

namespace Korrin.Session;

/// How the player turns the camera.
public interface IRotationInput
{
    /// How far the player turns the camera, to the right and up.
    ReadOnlyReactiveProperty<Vector2> Swipe { get; }

    /// True while the player turns the camera.
    ReadOnlyReactiveProperty<bool> IsScreenTouched { get; }
}
