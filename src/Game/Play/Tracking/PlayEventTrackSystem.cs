using Korrin.Session;

namespace Korrin.Features.InGameEventTracking;

public interface IGameEventTrackSystem
{
    /// Counts one more use of the skill in the present period.
    void RecordSkillUse(string skillKey);
}

/// Reports every ten seconds how far the hero has moved, the frame rate and the skills that were used.
public sealed class GameEventTrackSystem(IPlayerProvider playerProvider, ITimeService timeService, IPerformanceTrackingMonitor performance)
    : IGameEventTrackSystem,
        INeedInitialize,
        IDisposable
{
    private const float InGameEventTrackSendPeriod = 10;
    private const string SkillUsesEventKey = "SkillUses";

    /// Frames a second below which a frame counts as slow, and as very slow.
    private const int Slow = 30;
    private const int VerySlow = 26;

    /// The reported "Speed" is the way since the last report in metres, times this. It isn't divided by the seconds between them.
    private const float SpeedFactor = 3.6f;

    private readonly CancellationTokenSource _end = new();
    private readonly Dictionary<string, int> _skillUseEvents = new(128);
    private Vector3 _previousPlayerPosition;

    public void Initialize() => Track().Forget();

    public void Dispose() => _end.Cancel();

    public void RecordSkillUse(string skillKey)
    {
        if (!string.IsNullOrEmpty(skillKey))
            _skillUseEvents[skillKey] = _skillUseEvents.GetValueOrDefault(skillKey) + 1;
    }

    private async Task Track()
    {
        if (!await Wait.Until(() => playerProvider.IsUnitExist).Unless(_end.Token))
            return;
        while (true)
        {
            performance.StartTracking(PerformanceTrackingMonitor.InGameEventTracker, Slow, VerySlow);
            if (!await Wait.RealSeconds(InGameEventTrackSendPeriod).Unless(_end.Token))
                return;
            Analytics.SendInGameEventTrack(
                performance.StopTracking(PerformanceTrackingMonitor.InGameEventTracker),
                new()
                {
                    ["Counter"] = timeService.UnscaledSessionPlaytime,
                    ["Events"] = new Dictionary<string, object?> { [SkillUsesEventKey] = new Dictionary<string, int>(_skillUseEvents) },
                    ["State"] = new Dictionary<string, object?> { ["Speed"] = MeasureWay() * SpeedFactor },
                }
            );
            _skillUseEvents.Clear();
        }
    }

    /// The distance in metres from the position at the last call.
    private float MeasureWay()
    {
        if (playerProvider.Unit is not { IsExist: true, Body.Position: var position })
            return 0;
        var way = Vector3.Distance(position, _previousPlayerPosition);
        _previousPlayerPosition = position;
        return way;
    }
}
