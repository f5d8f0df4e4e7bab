/*
 * Gathers readings and switches that belong to other objects: the views, the log, the performance
 * monitor, the statistics and the debug panel. Properties read and write those objects directly,
 * so no copy here can grow stale. A refresh created in the constructor announces the values that
 * can change without a setter of this class, and Dispose ends it. Prepare combines several of the
 * switches and finishes with the log test.
 */
using Korrin.UI;

namespace Korrin.Cheats;

/// The state of the game, its log and its frame rate.
public sealed class CheatOptions : LiveCheatOptions, IDisposable
{
    /// <summary>
    /// Both limits go to StartTracking. A rate of 28 lies below this one but not below
    /// VerySlowBelow.
    /// </summary>
    private const int SlowBelow = 30;
    private const int VerySlowBelow = 26; // frames a second

    private readonly IViewInfoProvider _views;
    private readonly IPerformanceTrackingMonitor _performance;
    private readonly AnalyticsCheatOptions _analytics;
    private readonly DebugPanel _panel;
    private readonly IInternalStatsProvider _stats;
    private readonly ICampaignLevelProvider _campaignLevel;
    private readonly OptionRefresh _refresh;

    public CheatOptions(
        IViewInfoProvider views,
        IPerformanceTrackingMonitor performance,
        AnalyticsCheatOptions analytics,
        DebugPanel panel,
        IInternalStatsProvider stats,
        ICampaignLevelProvider campaignLevel
    )
    {
        _stats = stats;
        _campaignLevel = campaignLevel;
        _views = views;
        _performance = performance;
        _analytics = analytics;
        _panel = panel;
        // The view names have no setter here, and the panel's flags can be changed on the panel
        // itself, so these options need announcing from outside their own code.
        _refresh = new(panel, 0.5f, () => Announce(nameof(CurrentViewName), nameof(PreviousViewName), nameof(IsErrorNotificationEnabled)));
    }

    [CheatOption(CheatCategory.DebugInfo, "Current View", 1)]
    public string CurrentViewName => _views.GetCurrentViewName();

    [CheatOption(CheatCategory.DebugInfo, "Previous View", 2)]
    public string PreviousViewName => _views.GetPreviousViewName();

    /// Log lines below this level are dropped.
    [CheatOption(CheatCategory.DebugInfo, "LogLevel", 4)]
    public LogLevel LogType
    {
        get => Log.Lowest;
        set => Log.Lowest = value;
    }

    [CheatOption(CheatCategory.AvgPerformance, "IsPerformanceTrackingDataDisplayed")]
    public bool ShowPerformanceTrackingData
    {
        get => _performance.IsPerformanceTrackingDataDisplayed.Value;
        set
        {
            if (value)
                RefreshPerformanceTrackingData(); // otherwise the display would begin without numbers
            _performance.IsPerformanceTrackingDataDisplayed.Value = value;
        }
    }

    /// The share of slow pictures during the story so far, in percent; empty before the first mission is done.
    [CheatOption(CheatCategory.AvgPerformance, "Slow Frames In The Story", 2)]
    public string SlowFramesInTheStory => $"{_stats.GetAvgSlowFrameRatio(_campaignLevel.CurrentLevel)}";

    /// <summary>
    /// On means that the panel's trigger and its error notifications are both on; either one being
    /// off reads as off.
    /// </summary>
    [CheatOption(CheatCategory.ErrorNotifications, "Is Enabled")]
    public bool IsErrorNotificationEnabled
    {
        get => _panel is { IsTriggerEnabled: true, IsErrorNotificationEnabled: true };
        set
        {
            // The getter also asks for the trigger, so without this step the option could still
            // read as off after being switched on. Switching off leaves the trigger as it is.
            if (value)
                _panel.EnableTrigger(true);
            _panel.IsErrorNotificationEnabled = value;
        }
    }

    /// <summary>
    /// Sends one message of each kind, then throws. The first exception is only handed to the log,
    /// while the last one leaves the method, so a caller sees a real failure.
    /// </summary>
    [CheatOption(CheatCategory.DebugInfo, "Test Log Level", 5)]
    public void TestLogLevel()
    {
        DevLogs.Log("Test Info message");
        DevLogs.LogWarning("Test Warning message");
        DevLogs.LogError("Test Error message");
        DevLogs.LogException(new InvalidOperationException("Catched Test Exception message"));
        throw new InvalidOperationException("Uncatched Test Exception message");
    }

    /// <summary>
    /// Passes the tracker's name and both limits on each call. It serves as a button and as the
    /// first step of showing the data.
    /// </summary>
    [CheatOption(CheatCategory.AvgPerformance, "Refresh PerformanceTrackingData", 1)]
    public void RefreshPerformanceTrackingData() =>
        _performance.StartTracking(PerformanceTrackingMonitor.CampaignMissionTracker, SlowBelow, VerySlowBelow);

    /// Switches on all error signs, for checking a build before its release.
    [CheatOption(CheatCategory.ReleaseCandidate, "Prepare")]
    public void Prepare()
    {
        IsErrorNotificationEnabled = true;
        _analytics.Sample = 1;
        // Has to come before the test, or a higher level could drop the test's Info message.
        LogType = LogLevel.Info;
        // Must stay last, because it ends by throwing and a step after it would not run.
        TestLogLevel();
    }

    public void Dispose() => _refresh.Dispose();
}
