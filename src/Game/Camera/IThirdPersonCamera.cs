namespace Korrin.Camera;

/// The camera that goes with the player.
public interface IThirdPersonCamera
{
    /// Seen from above, of length 1; zero when it looks straight up or down.
    Vector2 Forward { get; }
    void Shake(float intensity);
    void Shake(ShakeCameraSettings config);
}
