/*
 * Holds camera settings that the panel edits and the camera code can read through
 * ICameraCheatOptions. Each setter passes its own backing field to Set, which stores the value,
 * announces the option by name and raises Changed. A new setting should take the same path, or
 * listeners will not hear of it.
 */
namespace Korrin.Cheats;

/// Numbers of the camera, which take effect at once.
public sealed class CameraCheatOptions : LiveCheatOptions, ICameraCheatOptions
{
    public event Action? Changed;

    [CheatOption(CheatCategory.Camera, "Override Enemy Lock Damping")]
    public bool OverrideCameraEnemyLockDamping
    {
        get;
        set => Set(ref field, value, nameof(OverrideCameraEnemyLockDamping));
    }

    /// <summary>
    /// The starting value goes straight into the backing field without running the setter, so
    /// creating the object raises no Changed.
    /// </summary>
    [CheatOption(CheatCategory.Camera, "Enemy Lock Damping", 1, Min = 0, Max = 1, Step = 0.05)]
    public float CameraEnemyLockDamping
    {
        get;
        set => Set(ref field, value, nameof(CameraEnemyLockDamping));
    } = 0.2f;

    [CheatOption(CheatCategory.Camera, "Override Camera Recentering", 2)]
    public bool OverrideCameraRecentering
    {
        get;
        set => Set(ref field, value, nameof(OverrideCameraRecentering));
    }

    [CheatOption(CheatCategory.Camera, "Recentering X Time", 3, Min = 0, Max = 10, Step = 0.1)]
    public float RecenteringXTime
    {
        get;
        set => Set(ref field, value, nameof(RecenteringXTime));
    } = 1;

    [CheatOption(CheatCategory.Camera, "Recentering X Wait Time", 4, Min = 0, Max = 10, Step = 0.1)]
    public float RecenteringXWaitTime
    {
        get;
        set => Set(ref field, value, nameof(RecenteringXWaitTime));
    } = 1;

    [CheatOption(CheatCategory.Camera, "Recentering Y Time", 5, Min = 0, Max = 10, Step = 0.1)]
    public float RecenteringYTime
    {
        get;
        set => Set(ref field, value, nameof(RecenteringYTime));
    } = 1;

    [CheatOption(CheatCategory.Camera, "Recentering Y Wait Time", 6, Min = 0, Max = 10, Step = 0.1)]
    public float RecenteringYWaitTime
    {
        get;
        set => Set(ref field, value, nameof(RecenteringYWaitTime));
    } = 1;

    private void Set<T>(ref T field, T value, string name)
    {
        // Writing 0.2 over 0.2 stops here, which spares listeners needless work and ends any loop
        // in which a handler writes the same value back.
        if (Equals(field, value))
            return;
        // Stored before either notification, so that a handler that reads the property gets the
        // new value.
        field = value;
        Announce(name);
        Changed?.Invoke();
    }
}
