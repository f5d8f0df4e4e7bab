/*
 * Turns the progress of mission chains into one observable state per chain. A chain's Mediator is
 * made when somebody first asks for it, then kept in a dictionary, so later callers share the same
 * Status. Each Mediator works its state out anew on every progress update and whenever
 * SetReadyToComplete changes its flag. Dispose detaches them all from the progress service.
 */
using System.Diagnostics.CodeAnalysis;
using R3;

namespace Korrin.Missions;

public enum QuestChainStatus
{
    /// The chain is not available yet, or another one is running.
    NotAccepted,
    /// <summary>
    /// No chain of the same family, main or side, is running, and the mission that this chain waits
    /// for, if any, is complete.
    /// </summary>
    ReadyToAccept,
    Accepted,
    ChainCompleted,

    /// For the accepted mission the player only has to come back to the quest giver.
    QuestReadyToComplete,
}

/// The state of each chain, for marks in the world.
public interface IQuestChainStatusProvider
{
    bool TryGet(MissionChainId chainId, [NotNullWhen(true)] out ReadOnlyReactiveProperty<QuestChainStatus>? status);
    void SetReadyToComplete(MissionChainId chainId, bool isReady);
}

public sealed class QuestChainStatusProvider(
    IMainQuestChainsDatabase mainQuestsDatabase,
    ISideQuestChainsDatabase sideQuestsDatabase,
    MainQuestChainsProgressService mainProgress,
    SideQuestChainsProgressService sideProgress,
    IQuestChainsProgressService allProgress
) : IQuestChainStatusProvider, IDisposable
{
    private readonly (IMissionChainsDatabase Database, IMissionChainProgressService Progress)[] _families =
    [
        (sideQuestsDatabase, sideProgress),
        (mainQuestsDatabase, mainProgress),
    ];
    private readonly Dictionary<string, Mediator> _chains = [];

    /// <summary>
    /// Gives false for a chain that neither database knows.
    /// </summary>
    public bool TryGet(MissionChainId chainId, [NotNullWhen(true)] out ReadOnlyReactiveProperty<QuestChainStatus>? status) =>
        (status = Find(chainId)?.Status) is not null;

    /// <summary>
    /// Does nothing for an unknown chain. The flag stays as set until the next call, but shows only
    /// while the chain is the accepted one.
    /// </summary>
    public void SetReadyToComplete(MissionChainId chainId, bool isReady) => Find(chainId)?.IsReadyToComplete = isReady;

    public void Dispose()
    {
        foreach (var chain in _chains.Values)
            chain.Dispose();
        _chains.Clear();
    }

    /// <summary>
    /// A failed search is not remembered, so a chain that a database offers only later can still be
    /// found then.
    /// </summary>
    private Mediator? Find(MissionChainId chainId)
    {
        if (_chains.TryGetValue(chainId!, out var known))
            return known;
        foreach (var (database, progress) in _families)
            if (database.TryFind(chainId, out var chain))
                return _chains[chainId!] = new(chain, progress, allProgress);
        return null;
    }

    private sealed class Mediator : IDisposable
    {
        private readonly MissionChainDatabaseEntry _chain;
        private readonly IMissionChainProgressService _progress;
        private readonly IQuestChainsProgressService _allProgress;

        public Mediator(MissionChainDatabaseEntry chain, IMissionChainProgressService progress, IQuestChainsProgressService allProgress)
        {
            _chain = chain;
            _progress = progress;
            _allProgress = allProgress;
            // Sets the state before anyone can read it; without this it would stay NotAccepted
            // until the first update.
            UpdateStatus();
            allProgress.OnUpdate += UpdateStatus;
        }

        public ReactiveProperty<QuestChainStatus> Status { get; } = new();
        public bool IsReadyToComplete
        {
            get;
            set
            {
                field = value;
                UpdateStatus();
            }
        }

        public void Dispose() => _allProgress.OnUpdate -= UpdateStatus;

        /// <summary>
        /// The first case that fits wins, so the order matters. A chain waiting for an unfinished
        /// mission is NotAccepted even if nothing is running, and a flag set on a chain that is not
        /// accepted has no effect. AcceptedChain comes from the chain's own family: a running side
        /// chain does not block a main one.
        /// </summary>
        private void UpdateStatus() =>
            Status.Value =
                _progress.IsComplete(_chain) ? QuestChainStatus.ChainCompleted
                : _chain.After is { } first && !_allProgress.IsMissionComplete(first) ? QuestChainStatus.NotAccepted
                : _progress.AcceptedChain is not { } accepted ? QuestChainStatus.ReadyToAccept
                : accepted != _chain.ChainId ? QuestChainStatus.NotAccepted
                : IsReadyToComplete ? QuestChainStatus.QuestReadyToComplete
                : QuestChainStatus.Accepted;
    }
}
