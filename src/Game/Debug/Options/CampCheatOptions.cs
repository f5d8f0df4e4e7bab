/*
 * Completes or restores camps on demand and shows how many missions are completed in each set. The
 * buttons only call the cheat service; the text is rebuilt when a CampCompletedSignal arrives,
 * from the constructor's subscription until Dispose.
 */
namespace Korrin.Cheats;

public sealed class CampCheatOptions : LiveCheatOptions, IDisposable
{
    private readonly ICampMissionCheatService _camps;
    private readonly ICampMissionProgressService _progress;
    private readonly ISignalObservable _signals;

    public CampCheatOptions(ICampMissionCheatService camps, ICampMissionProgressService progress, ISignalObservable signals)
    {
        _camps = camps;
        _progress = progress;
        _signals = signals;
        signals.Subscribe<CampCompletedSignal>(OnCampCompleted);
    }

    public override bool IsEnabled => false;

    /// <summary>
    /// Stays "0" until the first signal, even if progress already holds completed camps.
    /// </summary>
    [CheatOption(CheatCategory.Camp, "Completed Camp Count")]
    public string CompletedCampCount { get; private set; } = "0";

    [CheatOption(CheatCategory.Camp, "Complete Current Camp", 1)]
    public void CompleteCurrentCamp() => _camps.CompleteCurrentCampsByCheats();

    [CheatOption(CheatCategory.Camp, "Restore All Camps", 2)]
    public void RestoreAllCamps() => _camps.RestoreAllCampsByCheats();

    public void Dispose() => _signals.Unsubscribe<CampCompletedSignal>(OnCampCompleted);

    private void OnCampCompleted()
    {
        // Built anew from the whole progress, not added to: sets A with 2 counters and B with 1
        // give two lines, "A: 2" and "B: 1".
        CompletedCampCount = string.Concat(
            _progress.CompletedMissions.Select(camp => $"{camp.CampSetId}: {camp.MissionCompletionCounters.Count} \n")
        );
        Announce(nameof(CompletedCampCount));
    }
}
