namespace Korrin.Camera;

/// One camera of the rig.
public interface ICamera : IBaseCamera
{
    Transform Transform { get; }
    bool IsActive { get; set; }

    /// Where the camera stands around its target: degrees, and from 0 below to 1 above where it circles on orbits.
    Vector2 AxisRotations { get; set; }
    void SetFollowTarget(Transform? unit);

    /// What the camera looks at.
    void SetTargets(IReadOnlyList<Transform> units);
    void SetCameraDistance(float distanceToTarget);
    void Reset();
}
