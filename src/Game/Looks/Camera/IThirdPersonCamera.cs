namespace Korrin.Camera;

/// A camera that goes with the player.
public interface IThirdPersonCamera : ICamera
{
    IThirdPersonCameraConfig? Config { get; }
    Transform? FollowedTraget { get; }

    /// Off while the camera turns by itself.
    bool EnabledInput { get; set; }

    /// How the player turns it: to the right and up.
    Vector2 AxisRotationsInput { get; set; }

    /// Seen from above, of length 1; zero when it looks straight up or down.
    Vector2 Forward { get; }
    Vector3 Position { get; }
    OrbitCamera? FreeLookCamera { get; }
    VirtualCamera? VirtualCamera { get; }

    /// Seconds to catch up: sideways, up and ahead.
    Vector3 Damping { get; set; }
    void SetLookDirection(Vector3 direction, bool isForce);

    /// Turns just so far that the target is well in the picture.
    void MoveTargetToFrame(SceneCamera mainCamera, Vector3 target, Vector3 directionToTarget, float duration);

    /// The same a little each frame.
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
