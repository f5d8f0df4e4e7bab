using R3;

namespace Korrin.Session;

/// The player's hand on the camera.
public interface IRotationInput
{
    /// While the player turns the camera.
    ReadOnlyReactiveProperty<bool> IsScreenTouched { get; }
}
