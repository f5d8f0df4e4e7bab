using System.Text.RegularExpressions;

namespace Korrin.Ads;

/// Sends one analytics event for each saved game, when the player has played seven kinds of missions and 35 minutes.
public sealed partial class AdCompaniesOptimizationService(IGameStateStorage gameStateStorage, ISessionsInfoProvider sessionsInfoProvider)
    : INeedInitialize,
        IDisposable
{
    private const int UniqueMissions = 7;
    private const long Milliseconds = 2_100_000;

    private readonly CoroutineContainer _timeChecker = new();

    private MetaAnalyticEventState State => gameStateStorage.Get().MetaAnalyticEventState;

    public void Initialize()
    {
        if (State.IsEventSent)
            return;
        Analytics.OnStageComplete += Count;
        TryStartTimeChecker();
    }

    public void Dispose()
    {
        Analytics.OnStageComplete -= Count;
        _timeChecker.Stop();
    }

    /// Counts kinds of missions. Parts of one mission differ in their numbers only.
    private void Count(string missionId)
    {
        var family = Numbers().Replace(missionId, "");
        if (!State.UniqueMissions.Contains(family))
            State.UniqueMissions.Add(family);
        if (!TrySendEvent())
            TryStartTimeChecker();
    }

    private void TryStartTimeChecker()
    {
        if (State.UniqueMissions.Count >= UniqueMissions && !_timeChecker.IsPlaying)
            _timeChecker.Start(CheckTime());
    }

    private Routine CheckTime()
    {
        do yield return Wait.Seconds(1);
        while (!TrySendEvent());
    }

    private bool TrySendEvent()
    {
        if (State.UniqueMissions.Count < UniqueMissions || sessionsInfoProvider.TotalGameTime <= Milliseconds)
            return false;
        Analytics.TimeMore2100000AndMin7UniqueMissionsPlayed();
        State.IsEventSent = true;
        gameStateStorage.Save();
        Dispose();
        return true;
    }

    [GeneratedRegex(@"[\d_]")]
    private static partial Regex Numbers();
}
