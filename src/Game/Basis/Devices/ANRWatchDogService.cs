namespace Korrin.Infrastructure;

/// Watches whether the game still answers while something risky is under way.
public interface IANRWatchDogService
{
    bool IsEnabled { get; }

    /// The place is named in the log if the game hangs there.
    void Start(string place);
    void Stop();
}

/// A thread of its own notices when the game's thread has not finished a frame for too long.
public sealed class ANRWatchDogService(IANRWatchDogConfiguration configuration) : IANRWatchDogService, ITick, IDisposable
{
    private readonly LogWriter _log = Current.Log;
    private readonly Lock _lock = new();
    private System.Threading.Timer? _watch;
    private string _place = "";
    private long _lastSign;
    private bool _isReported;

    public bool IsEnabled => configuration.IsEnabled && Device.Memory < configuration.DisableForDeviceRAMInMb;

    public void Start(string place)
    {
        if (!IsEnabled)
            return;
        var look = TimeSpan.FromMilliseconds(Math.Max(configuration.ANRTimeoutMs / 10, 1));
        lock (_lock)
        {
            _place = place;
            _lastSign = Environment.TickCount64;
            _isReported = false;
            _watch ??= new(_ => Look(), null, look, look);
        }
        DevLogs.Log("ANRWatchDogService started");
    }

    public void Stop()
    {
        if (!IsEnabled)
            return;
        Dispose();
        DevLogs.Log("ANRWatchDogService stopped");
    }

    public void Tick()
    {
        if (_watch is null)
            return;
        Interlocked.Exchange(ref _lastSign, Environment.TickCount64);
        _isReported = false;
    }

    public void Dispose()
    {
        lock (_lock)
        {
            _watch?.Dispose();
            _watch = null;
        }
    }

    private void Look()
    {
        lock (_lock)
        {
            var silence = Environment.TickCount64 - Interlocked.Read(ref _lastSign);
            if (_watch is null || _isReported || silence < configuration.ANRTimeoutMs)
                return;
            _isReported = true;
            _log.Error($"The game has not answered for {silence} ms in {_place}");
        }
        // The saved game is whole at any moment, so nothing is lost.
        if (
            configuration.KillAppOnTrigger
            && GC.GetGCMemoryInfo().TotalAvailableMemoryBytes >> 20 < configuration.DisableKillAppForDeviceRAMInMb
        )
            Environment.Exit(1);
    }
}
