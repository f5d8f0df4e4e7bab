namespace Korrin.Camera;

/// Lets developers try out how the camera turns by itself.
public interface ICameraCheatOptions
{
    event Action? Changed;
    bool OverrideCameraEnemyLockDamping { get; set; }
    float CameraEnemyLockDamping { get; set; }
    bool OverrideCameraRecentering { get; set; }
    float RecenteringXTime { get; set; }
    float RecenteringXWaitTime { get; set; }
    float RecenteringYTime { get; set; }
    float RecenteringYWaitTime { get; set; }
}
