namespace Korrin.Infrastructure;

/// Adds up the game time of all runs, and keeps it once a minute and at the end.
public sealed class GlobalPlaytimeService : IDisposable
{
    private const string Key = "Playtime";
    private const float SaveDelay = 60;

    private readonly CancellationTokenSource _ends = new();
    private double _previousSessionGlobalPlaytime = Preferences.Secret.Get(Key, 0);

    public GlobalPlaytimeService() => SaveEveryMinute().Forget();

    public double GlobalPlaytime => _previousSessionGlobalPlaytime + Clock.Now;

    public void Reset()
    {
        _previousSessionGlobalPlaytime = 0;
        Save();
    }

    public void Dispose()
    {
        _ends.Cancel();
        Save();
    }

    private async Task SaveEveryMinute()
    {
        while (await Wait.RealSeconds(SaveDelay).Unless(_ends.Token)) Save();
    }

    private void Save() => Preferences.Secret.Set(Key, (int)GlobalPlaytime);
}
