namespace Korrin.Common.Metagame.Configuration.Data;

/// When a game that no longer answers is noticed, and what follows.
public sealed class ANRWatchDogConfig
{
    public bool IsEnabled { get; set; }

    /// Machines with this much memory or more are not watched.
    public int DisableForDeviceRAMInMb { get; set; } = 3072;

    /// Milliseconds without an answer that count as hanging.
    public int ANRTimeoutMs { get; set; } = 3000;
    public bool KillAppOnTrigger { get; set; }

    /// On machines with this much memory or more a hanging game is left alone.
    public int DisableKillAppForDeviceRAMInMb { get; set; } = 3072;
}
