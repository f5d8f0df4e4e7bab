using System.Diagnostics.CodeAnalysis;

namespace Korrin.Missions;

/// An infinite chain starts again after its last mission.
public enum MissionChainType
{
    Infinite,
    Finite,
}

public interface IMissionChainsDatabase
{
    IReadOnlyList<MissionChainDatabaseEntry> GetAllChains();
    MissionDatabaseEntry GetNextMissionConfig(MissionChainProgress progress);
    bool TryFind(MissionChainId chainId, [NotNullWhen(true)] out MissionChainDatabaseEntry? chain);
}

/// A chain of missions. Their launch points are positions of this document.
public class MissionChainsDatabase : PositionsConfigAsset, IMissionChainsDatabase
{
    public IReadOnlyList<MissionChainDatabaseEntry> MissionChains { get; init; } = [];

    public IReadOnlyList<MissionChainDatabaseEntry> GetAllChains() => MissionChains;

    public bool TryFind(MissionChainId chainId, [NotNullWhen(true)] out MissionChainDatabaseEntry? chain) =>
        TryFind(GetAllChains(), chainId, out chain);

    public MissionDatabaseEntry GetNextMissionConfig(MissionChainProgress progress) => GetNextMissionConfig(GetAllChains(), progress);

    internal static bool TryFind(
        IReadOnlyList<MissionChainDatabaseEntry> chains,
        MissionChainId chainId,
        [NotNullWhen(true)] out MissionChainDatabaseEntry? chain
    ) => (chain = chains.FirstOrDefault(known => known.ChainId == chainId)) is not null;

    internal static MissionDatabaseEntry GetNextMissionConfig(
        IReadOnlyList<MissionChainDatabaseEntry> chains,
        MissionChainProgress progress
    )
    {
        if (!TryFind(chains, progress.ChainId, out var chain))
            throw new KeyNotFoundException($"Mission chain with id({progress.ChainId}) not found!");
        var number = progress.CompletedMissionsAmount + 1;
        return chain.TryGetMission(number, out var mission)
            ? mission
            : throw new InvalidOperationException($"Mission number {number} for chain ({progress.ChainId}) not found!");
    }
}

public sealed class MainQuestsDatabase : MissionChainsDatabase;

public sealed class SideQuestsDatabase : MissionChainsDatabase;

public sealed record MissionChainDatabaseEntry
{
    public MissionChainType Type { get; init; }
    public required string ChainName { get; init; }
    public IReadOnlyList<MissionDatabaseEntry> Missions { get; init; } = [];

    /// The feature that must be enabled for the chain to be offered; null for always.
    public IsGameFeatureEnabledConditionConfig? IsAvailableCondition { get; init; }

    /// Until this mission is completed, no mark shows that the chain has something to do.
    public MissionId? After { get; init; }

    public MissionChainId ChainId => new(ChainName);

    /// The first mission has number 1. Numbers beyond the last mission belong to the repetitions of an infinite chain.
    public bool TryGetMission(int number, [NotNullWhen(true)] out MissionDatabaseEntry? mission)
    {
        mission = null;
        if (Missions.Count == 0 || Type == MissionChainType.Finite && number > Missions.Count)
            return false;
        try
        {
            mission = Missions.GetElementInLoop(number, entry => entry.LoopType);
        }
        catch (InvalidOperationException error)
        {
            DevLogs.LogError(error.Message);
        }
        return mission is not null;
    }

    /// The first available mission from this number on, within one round of the chain.
    public MissionDatabaseEntry? FindMissionFrom(int number, int last = int.MaxValue)
    {
        for (var tried = number; tried <= Math.Min((long)number + Missions.Count, last); tried++)
            if (TryGetMission(tried, out var mission))
                return mission;
        return null;
    }
}

public sealed record MissionDatabaseEntry
{
    public LoopType LoopType { get; init; } = LoopType.Any;

    /// Whether the player has to choose a mission again after failing this one.
    public bool UnacceptAfterFail { get; init; }
    public required MissionConfig MissionConfig { get; init; }
    public IConditionConfig IsAvailableCondition { get; init; } = new TrueConditionConfig();

    /// If this condition holds, the mission counts as completed without being played.
    public IConditionConfig? SkipMissionCondition { get; init; }
    public ILaunchMissionMethodConfig LaunchMethod { get; init; } = new InstantLaunchMissionMethodConfig();
    public MissionRewardConfig Reward { get; init; } = new();
}
