/*
 * Answers questions about any chain or mission without the caller knowing whether it is main or
 * side. Find searches the main database first, then the side one, and returns the chain with the
 * progress service that belongs to it. Initialize has to run before OnUpdate can pass on the
 * updates of both services; Dispose ends that.
 */
using System.Diagnostics.CodeAnalysis;

namespace Korrin.Missions;

/// The progress of all chains, main and side.
public interface IQuestChainsProgressService
{
    event Action? OnUpdate;
    bool IsChainComplete(MissionChainId chainId);
    bool IsChainAccepted(MissionChainId chainId);
    bool IsMissionComplete(MissionId missionId);

    /// The next mission of a chain; false while it is not available yet.
    bool TryGetMissionForChain(MissionChainId chainId, [NotNullWhen(true)] out MissionDatabaseEntry? missionDatabaseEntry);
}

public sealed class QuestChainsProgressService(
    IMainQuestChainsDatabase mainQuestsDatabase,
    ISideQuestChainsDatabase sideQuestsDatabase,
    MainQuestChainsProgressService mainProgress,
    SideQuestChainsProgressService sideProgress
) : IQuestChainsProgressService, IInitialize, IDisposable
{
    private readonly (IMissionChainsDatabase Database, IMissionChainProgressService Progress)[] _families =
    [
        (mainQuestsDatabase, mainProgress),
        (sideQuestsDatabase, sideProgress),
    ];

    public event Action? OnUpdate;

    public void Initialize()
    {
        foreach (var (_, progress) in _families)
            progress.OnUpdate += Tell;
    }

    public void Dispose()
    {
        foreach (var (_, progress) in _families)
            progress.OnUpdate -= Tell;
    }

    /// <summary>
    /// Throws for a chain that no database holds, through Get, as IsChainAccepted does;
    /// TryGetMissionForChain returns false instead.
    /// </summary>
    public bool IsChainComplete(MissionChainId chainId) => Get(chainId) is var (chain, progress) && progress.IsComplete(chain);

    /// <summary>
    /// Main and side progress each have an accepted chain of their own, so one of each kind can be
    /// accepted at once.
    /// </summary>
    public bool IsChainAccepted(MissionChainId chainId) => Get(chainId).Progress.AcceptedChain == chainId;

    /// <summary>
    /// Missions are numbered from 1 in the order of the list, so index i is number i + 1. With two
    /// missions complete the next number is 3: index 1 gives 2 &lt; 3, complete; index 2 gives 3
    /// &lt; 3, not complete. An unknown mission counts as not complete.
    /// </summary>
    public bool IsMissionComplete(MissionId missionId)
    {
        foreach (var (database, progress) in _families)
        foreach (var chain in database.GetAllChains())
            for (var i = 0; i < chain.Missions.Count; i++)
                if (chain.Missions[i].MissionConfig.MissionId == missionId)
                    return i + 1 < progress.GetNextMissionNumber(chain.ChainId);
        return false;
    }

    public bool TryGetMissionForChain(MissionChainId chainId, [NotNullWhen(true)] out MissionDatabaseEntry? missionDatabaseEntry)
    {
        // The pattern also fails when Find returns null. A chain that waits for another mission
        // yields nothing until that one is complete.
        missionDatabaseEntry =
            Find(chainId) is var (chain, progress) && (chain.After is not { } first || IsMissionComplete(first))
                ? chain.FindMissionFrom(progress.GetNextMissionNumber(chainId))
                : null;
        return missionDatabaseEntry is not null;
    }

    private (MissionChainDatabaseEntry Chain, IMissionChainProgressService Progress) Get(MissionChainId chainId) =>
        Find(chainId) ?? throw new InvalidOperationException($"Chain {chainId} not presented in any database");

    private (MissionChainDatabaseEntry Chain, IMissionChainProgressService Progress)? Find(MissionChainId chainId)
    {
        foreach (var (database, progress) in _families)
            if (database.TryFind(chainId, out var chain))
                return (chain, progress);
        return null;
    }

    private void Tell() => OnUpdate?.Invoke();
}
