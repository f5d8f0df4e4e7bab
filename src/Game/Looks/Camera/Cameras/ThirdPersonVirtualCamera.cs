/*
 * Lets a plain virtual camera stand wherever an IThirdPersonCamera is expected. Following and
 * turning come from the base classes, while calls to look in a direction, frame a target or set an
 * offset do nothing here.
 */
using Newtonsoft.Json;

namespace Korrin.Camera;

/// Stands still, or goes with a target that the caller chooses: for scenes, dialogues and locked targets.
public class ThirdPersonVirtualCamera : AbscractVirtualCamera, IThirdPersonCamera
{
    public IThirdPersonCameraConfig? Config { get; private set; }
    public Transform? FollowedTraget => UnitTarget;
    /// <summary>
    /// Null makes ResetCameraPosition keep this camera's pitch and input.
    /// </summary>
    public OrbitCamera? FreeLookCamera => null;
    public VirtualCamera VirtualCamera => Virtual;

    [JsonIgnore]
    public Vector3 Damping { get; set; }

    /// <summary>
    /// Only stored for reading back: there are no orbits to apply it to.
    /// </summary>
    public void SetConfig(IThirdPersonCameraConfig config) => Config = config;

    public void SetLookDirection(Vector3 direction, bool isForce) { }

    public void MoveTargetToFrame(SceneCamera mainCamera, Vector3 target, Vector3 directionToTarget, float duration) { }

    public void MoveTargetToFrame(
        SceneCamera mainCamera,
        Vector3 target,
        Vector3 directionToTarget,
        float deltaTime,
        float framingSpeed,
        float deadZoneX,
        float deadZoneY
    ) { }

    public void SetOffset(Vector3 offset) { }
}
