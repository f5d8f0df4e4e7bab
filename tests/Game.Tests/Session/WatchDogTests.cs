namespace Korrin.Tests.Session;

public sealed class WatchDogTests
{
    [Fact]
    public void A_game_that_hangs_is_told_once_with_its_place()
    {
        using var engine = new EngineHost(new() { IsVirtual = true });
        var told = new List<string>();
        Current.Log.Written += line =>
        {
            if (line.Level == LogLevel.Error)
                lock (told)
                    told.Add(line.Message);
        };
        using var dog = new ANRWatchDogService(new Settings());
        dog.Start("ShowRewarded");
        Assert.True(SpinWait.SpinUntil(() => told.Count > 0, 5000));
        Thread.Sleep(100);
        dog.Stop();
        Assert.Contains("ShowRewarded", Assert.Single(told));
    }

    private sealed class Settings : IANRWatchDogConfiguration
    {
        public bool IsEnabled => true;
        public int DisableForDeviceRAMInMb => int.MaxValue;
        public int ANRTimeoutMs => 20;
        public bool KillAppOnTrigger => false;
        public int DisableKillAppForDeviceRAMInMb => 0;
    }
}
