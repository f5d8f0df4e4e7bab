namespace Korrin.Common.Metagame.Configuration;

public interface IANRWatchDogConfiguration
{
    bool IsEnabled { get; }
    int DisableForDeviceRAMInMb { get; }
    int ANRTimeoutMs { get; }
    bool KillAppOnTrigger { get; }
    int DisableKillAppForDeviceRAMInMb { get; }
}

public sealed class ANRWatchDogConfiguration(IGameConfigProvider gameConfigProvider)
    : ConfigurationFacade(gameConfigProvider),
        IANRWatchDogConfiguration
{
    public bool IsEnabled => Config.ANRWatchDog.IsEnabled;
    public int DisableForDeviceRAMInMb => Config.ANRWatchDog.DisableForDeviceRAMInMb;
    public int ANRTimeoutMs => Config.ANRWatchDog.ANRTimeoutMs;
    public bool KillAppOnTrigger => Config.ANRWatchDog.KillAppOnTrigger;
    public int DisableKillAppForDeviceRAMInMb => Config.ANRWatchDog.DisableKillAppForDeviceRAMInMb;
}
