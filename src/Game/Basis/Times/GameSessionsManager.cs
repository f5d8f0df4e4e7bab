/*
 * Counts the milliseconds in which the window had the focus and keeps their sum in storage as
 * text. Gaining the focus notes a start time; losing it, or disposal, adds the stretch since then
 * to the stored sum and clears the start. In between, the running stretch is added only when the
 * total is read.
 */
using System.Globalization;

namespace Korrin.Session;

public interface ISessionsInfoProvider
{
    /// Milliseconds, over all sessions.
    long TotalGameTime { get; }
    long CurrentSessionLasted { get; }
}

/// Adds up how long the game's window was in front.
public sealed class GameSessionsManager : ISessionsInfoProvider, IInitialize, IDisposable
{
    private const string TotalPlayTimeKey = "TotalPlayTime";

    private readonly StringStorageData _stored = new(TotalPlayTimeKey, defaultData: "0");
    private double? _start;
    private long _storedPlayTime;

    public long TotalGameTime => _storedPlayTime + CurrentSessionLasted;
    /// <summary>
    /// Covers the stretch since the focus was last gained, not the whole run: 2.5 s give 2500, and
    /// in the background it is 0.
    /// </summary>
    public long CurrentSessionLasted => _start is { } start ? (long)((Clock.RealNow - start) * 1000) : 0;

    public void Initialize()
    {
        App.FocusChanged += OnFocusChanged;
        _storedPlayTime = Read();
        if (App.HasFocus)
            OnFocusChanged(true);
    }

    public void Dispose()
    {
        App.FocusChanged -= OnFocusChanged;
        StopAndSave();
    }

    private void OnFocusChanged(bool hasFocus)
    {
        if (hasFocus)
            _start = Clock.RealNow;
        else
            StopAndSave();
    }

    private void StopAndSave()
    {
        if (_start is null)
            return;
        // Has to come before the start is cleared, since the current stretch would then count as
        // 0.
        _storedPlayTime = Read() + CurrentSessionLasted;
        _start = null;
        _stored.Value = _storedPlayTime.ToString(CultureInfo.InvariantCulture);
    }

    private long Read()
    {
        _stored.Init();
        if (long.TryParse(_stored.Value, CultureInfo.InvariantCulture, out var time))
            return time;
        DevLogs.LogWarning($"'{_stored.Value}' is no play time: it is counted from 0.");
        return 0;
    }
}
