namespace Korrin.Common.Metagame.Configuration;

public interface IANRWatchDogConfiguration
{
    bool IsEnabled { get; }
    int DisableForDeviceRAMInMb { get; }
    int ANRTimeoutMs { get; }
    bool KillAppOnTrigger { get; }
    int DisableKillAppForDeviceRAMInMb { get; }
}

public sealed class ANRWatchDogConfiguration(IGameConfigProvider gameConfigProvider) : ConfigurationFacade(gameConfigProvider), IANRWatchDogConfiguration
{
    private ANRWatchDogConfig WatchDog => Config.ANRWatchDog;

    public bool IsEnabled => WatchDog.IsEnabled;
    public int DisableForDeviceRAMInMb => WatchDog.DisableForDeviceRAMInMb;
    public int ANRTimeoutMs => WatchDog.ANRTimeoutMs;
    public bool KillAppOnTrigger => WatchDog.KillAppOnTrigger;
    public int DisableKillAppForDeviceRAMInMb => WatchDog.DisableKillAppForDeviceRAMInMb;
}
