namespace Korrin.Camera;

/// A camera that follows the player.
public interface IThirdPersonCamera : ICamera
{
    IThirdPersonCameraConfig? Config { get; }
    Transform? FollowedTraget { get; }

    /// False while the camera turns by itself: then the player can't turn it.
    bool EnabledInput { get; set; }

    /// How the player turns the camera: to the right and up.
    Vector2 AxisRotationsInput { get; set; }

    /// Where the camera looks, seen from above and of length 1; zero when it looks straight up or down.
    Vector2 Forward { get; }
    Vector3 Position { get; }
    OrbitCamera? FreeLookCamera { get; }
    VirtualCamera? VirtualCamera { get; }

    /// Seconds in which the camera catches up: sideways, up and ahead.
    Vector3 Damping { get; set; }
    void SetLookDirection(Vector3 direction, bool isForce);

    /// Turns the camera just as far as needed for the target to be well inside the picture.
    void MoveTargetToFrame(SceneCamera mainCamera, Vector3 target, Vector3 directionToTarget, float duration);

    /// Turns the camera a little towards the place where the target is well inside the picture. Call it in every frame.
    void MoveTargetToFrame(
        SceneCamera mainCamera,
        Vector3 target,
        Vector3 directionToTarget,
        float deltaTime,
        float framingSpeed,
        float deadZoneX,
        float deadZoneY
    );
    void SetConfig(IThirdPersonCameraConfig config);
    void SetOffset(Vector3 offset);
    void Shake(float scale);
    void Shake(ShakeCameraSettings shakeCameraSettings);
    void StopShake();
}
