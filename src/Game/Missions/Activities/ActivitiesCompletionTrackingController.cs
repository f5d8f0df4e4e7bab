/*
 * Turns seven kinds of completion signal into one count, which the stats provider holds.
 * Initialize subscribes one handler to them all, and the handler raises the count, logs it and
 * tells the listeners. The event carries no amount, so a listener has to read the new one from the
 * stats.
 */
namespace Korrin.Missions;

public interface IActivitiesCompletionTrackingCheatService
{
    event Action? OnActivitiesAmountChanged;
}

/// Counts the player's completed activities, for conditions that need a certain number.
public sealed class ActivitiesCompletionTrackingController(ISignalObservable signals, IInternalStatsProvider stats)
    : IActivitiesCompletionTrackingCheatService,
        IInitialize,
        IDisposable
{
    public event Action? OnActivitiesAmountChanged;

    public void Initialize()
    {
        signals.Subscribe<CampCompletedSignal>(OnActivityCompleted);
        signals.Subscribe<EncounterCompletedSignal>(OnActivityCompleted);
        signals.Subscribe<MainMissionCompleteSignal>(OnActivityCompleted);
        signals.Subscribe<SideMissionCompleteSignal>(OnActivityCompleted);
        signals.Subscribe<PuzzleCompleteSignal>(OnActivityCompleted);
        signals.Subscribe<RiddleMissionCompleteSignal>(OnActivityCompleted);
        signals.Subscribe<OpenChestLootBoxSignal>(OnActivityCompleted);
    }

    public void Dispose()
    {
        // This list mirrors the one in Initialize. A signal type added there needs its line here
        // too, or its subscription outlives this object.
        signals.Unsubscribe<CampCompletedSignal>(OnActivityCompleted);
        signals.Unsubscribe<EncounterCompletedSignal>(OnActivityCompleted);
        signals.Unsubscribe<MainMissionCompleteSignal>(OnActivityCompleted);
        signals.Unsubscribe<SideMissionCompleteSignal>(OnActivityCompleted);
        signals.Unsubscribe<PuzzleCompleteSignal>(OnActivityCompleted);
        signals.Unsubscribe<RiddleMissionCompleteSignal>(OnActivityCompleted);
        signals.Unsubscribe<OpenChestLootBoxSignal>(OnActivityCompleted);
    }

    private void OnActivityCompleted()
    {
        // The count goes up before the event is raised, so a listener that reads the stats in its
        // callback already sees the new amount.
        stats.IncrementActivityAmount();
        "IncrementActivities".LogWithCategory(stats.ActivityAmount.ToString());
        OnActivitiesAmountChanged?.Invoke();
    }
}
