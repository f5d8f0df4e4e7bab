/*
 * Finds or creates the progress record of a camp set, so Add and RemoveCompleted can write to it
 * without checking whether it exists.
 */
namespace Korrin.Common.Metagame.State;

public sealed class CampSetState
{
    public List<CampProgressState> CompletedMissions { get; set; } = [];

    /// The progress of a camp; made on first asking.
    public CampProgressState GetState(CampSetId campSetId)
    {
        if (CompletedMissions.Find(camp => camp.CampSetId == campSetId) is { } known)
            return known;
        var state = new CampProgressState { CampSetId = campSetId };
        CompletedMissions.Add(state);
        return state;
    }

    public void Add(CampSetId campSetId, int index, long completionTimestamp)
    {
        var state = GetState(campSetId);
        // A missing index counts as 0, so the first completion stores 1 and the second 2, while
        // the timestamp is replaced each time.
        state.MissionCompletionCounters[index] = state.MissionCompletionCounters.GetValueOrDefault(index) + 1;
        state.CompletionTimestamps[index] = completionTimestamp;
    }

    /// <summary>
    /// Leaves FirstSeenTimestamps as it is. An unknown set gains an empty record here, because
    /// GetState adds one.
    /// </summary>
    public void RemoveCompleted(CampSetId campSetId, int index)
    {
        var state = GetState(campSetId);
        state.MissionCompletionCounters.Remove(index);
        state.CompletionTimestamps.Remove(index);
    }
}
