/*
 * Saves completed tutorial events and sequences by id, in separate lists.
 */
namespace Korrin.Common.Metagame.State;

public sealed class TutorialProgressState
{
    public List<TutorialEventId> CompletedEvents { get; set; } = [];
    public List<TutorialSequenceId> CompletedSequences { get; set; } = [];
}
