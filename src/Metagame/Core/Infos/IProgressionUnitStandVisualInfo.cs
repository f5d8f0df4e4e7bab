namespace Korrin.Common.Metagame.Core;

/// How the camera frames a hero on a stand.
public interface IProgressionUnitStandVisualInfo
{
    int Level { get; }
    Vector3 CameraOffset { get; }
    Quaternion PlayerRotation { get; }
    float CameraFOV { get; }
}
