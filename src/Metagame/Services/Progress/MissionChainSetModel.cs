/*
 * Changes the progress of mission chains in memory only; saving and announcing are left to the
 * caller. AcceptMission opens a fresh mission and marks its chain as accepted, and completing or
 * unaccepting clears that mark. The lookups build on each other: Find may return null, Get throws
 * instead, and Accepted applies Get to the marked chain.
 */
namespace Korrin.Common.Metagame.Services;

/// The rules of chains of missions: one chain is accepted at a time, and a mission begun is finished first.
internal static class MissionChainSetModel
{
    public static void AcceptMission(MissionChainSetProgressState set, MissionChainId chainId)
    {
        var chain = Find(set, chainId);
        // Looks only at this chain's own mission. One with 0 attempts, or a completed one, may be
        // replaced; one with 1 attempt that isn't completed may not.
        if (chain is { MissionProgress: { IsCompleted: false, Attempts: > 0 } })
            throw new InvalidOperationException($"Can't accept mission for ({chainId}) chain, where previous mission in progress.");
        if (chain is null)
            set.MissionChainSetProgress.Add(chain = new() { ChainId = chainId });
        // Starts attempts, fails and stages afresh, while CompletedMissionsAmount sits on the
        // chain and survives.
        chain.MissionProgress = new();
        set.AcceptedMissionChainId = chainId;
    }

    public static void UnacceptMission(MissionChainSetProgressState set)
    {
        if (set.AcceptedMissionChainId is not { } accepted)
            return;
        // Dropping the begun mission also clears its attempts, so the chain can be accepted again.
        Get(set, accepted).MissionProgress = new();
        set.AcceptedMissionChainId = null;
    }

    public static void CompleteMission(MissionChainSetProgressState set)
    {
        var chain = Accepted(set);
        // The finished mission stays on the chain with this flag, which lets AcceptMission pass
        // although its attempts are above 0.
        chain.MissionProgress.IsCompleted = true;
        chain.CompletedMissionsAmount++;
        set.AcceptedMissionChainId = null;
    }

    public static void CompleteStage(MissionProgressState mission)
    {
        mission.StagesCompleted = mission.StagesCompleted + 1;
        // Stage attempts belong to the current stage, so the next one starts at 0; the attempts of
        // the whole mission go on.
        mission.StageAttempts = 0;
    }

    public static void ResetStageProgress(MissionProgressState mission, int stagesComplete)
    {
        mission.StagesCompleted = stagesComplete;
        mission.StageAttempts = 0;
    }

    /// <summary>
    /// The id is handed over as an argument because the static lambda can't capture it.
    /// </summary>
    public static MissionChainProgressState? Find(MissionChainSetProgressState set, MissionChainId? chainId) =>
        set.MissionChainSetProgress.FirstOrDefault(chainId, static (chain, id) => chain.ChainId == id, null!);

    public static MissionChainProgressState Get(MissionChainSetProgressState set, MissionChainId? chainId) =>
        Find(set, chainId) ?? throw new InvalidOperationException($"Chain with id ({chainId}) not found!");

    public static MissionChainProgressState Accepted(MissionChainSetProgressState set) => Get(set, set.AcceptedMissionChainId);
}
