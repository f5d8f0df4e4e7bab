namespace Korrin.Common.Metagame.Configuration.Data;

/// Notices when the game hangs. Only machines with less memory than given are watched, or ended.
public sealed class ANRWatchDogConfig
{
    public bool IsEnabled { get; set; }
    public int DisableForDeviceRAMInMb { get; set; } = 3072;
    public int ANRTimeoutMs { get; set; } = 3000;
    public bool KillAppOnTrigger { get; set; }
    public int DisableKillAppForDeviceRAMInMb { get; set; } = 3072;
}
