/*
 * Samples the measured frame rate on every tick and hands it to a set of trackers, one for each
 * key. StartTracking, GetTracking and StopTracking all reach their tracker through the same
 * lookup, and Tick feeds whatever that lookup has created. Stopping does not remove a tracker, so
 * a later start with the same key uses the same object again.
 */
using R3;

namespace Korrin.Session;

/// Measures the frame rate over named periods.
public interface IPerformanceTrackingMonitor
{
    ReactiveProperty<bool> IsPerformanceTrackingDataDisplayed { get; }

    /// Starts a period. The thresholds are the frame rates below which a frame counts as slow, and as very slow.
    void StartTracking(string key, int targetFPSUpperThreshold, int targetFPSLowerThreshold);
    PerformanceTrackingData GetTracking(string key);
    PerformanceTrackingData StopTracking(string key);
}

public sealed class PerformanceTrackingMonitor(IPlayerProvider playerProvider) : IPerformanceTrackingMonitor, ITick
{
    public const string CampaignMissionTracker = "CampaignMissionTracker";
    public const string EncounterMissionTracker = "EncounterMissionTracker";
    public const string CampMissionTracker = "CampMissionTracker";
    public const string TestScenarioTracker = "TestScenarioTracker";
    public const string DynamicTracker = "DynamicTracker";
    public const string InGameEventTracker = "InGameEventTracker";

    private readonly Dictionary<string, PerformanceTracker> _trackers = [];

    /// <summary>
    /// Tick does not read this flag, so measuring goes on whether or not the data is displayed.
    /// </summary>
    public ReactiveProperty<bool> IsPerformanceTrackingDataDisplayed { get; } = new();

    public void StartTracking(string key, int targetFPSUpperThreshold, int targetFPSLowerThreshold) =>
        Tracker(key).Start(targetFPSUpperThreshold, targetFPSLowerThreshold);

    public PerformanceTrackingData GetTracking(string key) => Tracker(key).GetPerformanceTrackingData();

    public PerformanceTrackingData StopTracking(string key) => Tracker(key).Stop();

    public void Tick()
    {
        // The cast drops the fraction: 59.9 is tracked as 59.
        var fps = (int)Screen.MeasuredFrameRate;
        var state = playerProvider.IsUnitExist ? playerProvider.Unit!.State : null;
        foreach (var tracker in _trackers.Values)
        {
            tracker.TrackFrameFPS(fps);
            // Besides the overall figure, each frame goes into exactly one group. A cinematic wins
            // over a battle, and a frame without a player unit counts as free play, because the
            // state is null then.
            if (state is { IsCinematicPlaying: true })
                tracker.TrackFrameCinematicFPS(fps);
            else if (state is { InBattle.CurrentValue: true })
                tracker.TrackFrameInBattleFPS(fps);
            else
                tracker.TrackFrameFreePlayFPS(fps);
        }
    }

    /// <summary>
    /// An unknown key gets a new tracker, so asking for a period that was never started returns the
    /// data of a fresh tracker and does not throw.
    /// </summary>
    private PerformanceTracker Tracker(string key) => _trackers.TryGetValue(key, out var known) ? known : _trackers[key] = new();
}
