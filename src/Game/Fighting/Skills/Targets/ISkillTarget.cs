namespace Korrin.Units.CoreUnit.Skills;

/// Where a running skill aims, for movement, camera and animation.
public interface ISkillTarget
{
    Vector3 TargetPosition { get; }
    Transform? Target { get; }
    bool HasTarget { get; }

    /// Whether the camera does not turn to the target.
    bool IsCameraRotationBlocked { get; }
}
