namespace Korrin.Infrastructure;

/// Adds up the game time of all runs, and saves it once a minute and at the end.
public sealed class GlobalPlaytimeService : IDisposable
{
    private const float SaveDelay = 60;

    private readonly CancellationTokenSource _ends = new();
    private readonly IntStorageData _stored = new("Playtime");
    private double _previousSessionGlobalPlaytime;

    public GlobalPlaytimeService()
    {
        _previousSessionGlobalPlaytime = _stored.Value;
        SaveEveryMinute().Forget();
    }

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
        while (await Wait.RealSeconds(SaveDelay).Unless(_ends.Token))
            Save();
    }

    private void Save() => _stored.Value = (int)GlobalPlaytime;
}
