/*
 * Holds switches and values for camera damping and recentering, and raises one shared Changed
 * event, without saying which value it was.
 */
namespace Korrin.Camera;

public sealed class CameraCheatOptions : ICameraCheatOptions
{
    public event Action? Changed;

    public bool OverrideCameraEnemyLockDamping { get; set => Set(ref field, value); }
    public float CameraEnemyLockDamping { get; set => Set(ref field, value); } = 0.2f;
    public bool OverrideCameraRecentering { get; set => Set(ref field, value); }
    public float RecenteringXTime { get; set => Set(ref field, value); } = 1;
    public float RecenteringXWaitTime { get; set => Set(ref field, value); } = 2;
    public float RecenteringYTime { get; set => Set(ref field, value); } = 1;
    public float RecenteringYWaitTime { get; set => Set(ref field, value); } = 2;

    private void Set<T>(ref T field, T value)
    {
        // An equal value raises nothing. Otherwise the value is stored before the event, so
        // listeners read the new one.
        if (Equals(field, value)) return;
        field = value;
        Changed?.Invoke();
    }
}
