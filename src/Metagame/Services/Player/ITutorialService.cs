/*
 * Remembers completed tutorial sequences and events in two separate collections of the saved
 * state. Both stay free of duplicates, because the add methods look an id up before they store it.
 * A new event also raises a signal, which a completed sequence does not.
 */
namespace Korrin.Common.Metagame.Services;

/// What the player has been shown.
public interface ITutorialService
{
    IReadOnlyList<TutorialSequenceId> GetCompletedSequences();
    void CompleteSequence(TutorialSequenceId tutorialSequenceId);
    bool IsSequenceCompleted(TutorialSequenceId tutorialSequenceId);
    bool HasEvent(TutorialEventId tutorialEventId);
    void AddEvent(TutorialEventId tutorialEventId);
}

public sealed class TutorialService(IGameStateStorage gameStateStorage, ISignalObserver signalObserver) : ITutorialService
{
    private TutorialProgressState Progress => gameStateStorage.Get().TutorialProgress;

    public IReadOnlyList<TutorialSequenceId> GetCompletedSequences() => Progress.CompletedSequences;

    public void CompleteSequence(TutorialSequenceId tutorialSequenceId)
    {
        if (!IsSequenceCompleted(tutorialSequenceId))
            Progress.CompletedSequences.Add(tutorialSequenceId);
        gameStateStorage.Save();
    }

    public bool IsSequenceCompleted(TutorialSequenceId tutorialSequenceId) =>
        Progress.CompletedSequences.Contains(tutorialSequenceId.NotEmpty());

    public bool HasEvent(TutorialEventId tutorialEventId) => Progress.CompletedEvents.Contains(tutorialEventId.NotEmpty());

    public void AddEvent(TutorialEventId tutorialEventId)
    {
        // A repeated event ends here, with neither a second signal nor a save.
        if (HasEvent(tutorialEventId))
            return;
        Progress.CompletedEvents.Add(tutorialEventId);
        // The event is recorded before the signal goes out, so a listener that asks HasEvent
        // already finds it.
        signalObserver.Fire(new TutorialForceUpdateSignal());
        gameStateStorage.Save();
    }
}
