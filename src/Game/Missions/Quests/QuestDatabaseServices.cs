/*
 * Gives access to the configured chains and to the saved progress on them, separately for main and
 * side missions. The main database hides chains whose condition is not passed, while the side one
 * hands every call on unchanged. The two progress services share their logic in a base class and
 * differ in the part of the game state they use. The extension methods work out the next mission
 * and completeness from the number of completed missions.
 */
using System.Diagnostics.CodeAnalysis;

namespace Korrin.Missions;

public interface IMainQuestChainsDatabase : IMissionChainsDatabase, IPositionSetProvider;

public interface ISideQuestChainsDatabase : IMissionChainsDatabase, IPositionSetProvider;

/// Returns only the chains whose feature is enabled.
public sealed class MainQuestDatabaseService(MainQuestsDatabase database, IConditionFactory conditionFactory) : IMainQuestChainsDatabase
{
    /// All available chains. This is called in every update: usually all are available, and then the list is not copied.
    public IReadOnlyList<MissionChainDatabaseEntry> GetAllChains()
    {
        var all = database.GetAllChains();
        // The first unavailable chain ends the loop and a filtered copy is returned: with the
        // third of four chains closed, the copy holds the other three. Conditions are asked anew
        // on each call, so a chain can appear or vanish between two calls.
        for (var i = 0; i < all.Count; i++)
            if (!IsAvailable(all[i]))
                return [.. all.Where(IsAvailable)];
        return all;
    }

    /// <summary>
    /// Searches the filtered list, so a chain that is not available counts as unknown.
    /// </summary>
    public bool TryFind(MissionChainId chainId, [NotNullWhen(true)] out MissionChainDatabaseEntry? chain) =>
        MissionChainsDatabase.TryFind(GetAllChains(), chainId, out chain);

    public MissionDatabaseEntry GetNextMissionConfig(MissionChainProgress progress) =>
        MissionChainsDatabase.GetNextMissionConfig(GetAllChains(), progress);

    /// <summary>
    /// Positions are not filtered: those of unavailable chains are included.
    /// </summary>
    public PositionsSetConfig GetAllPositions() => database.GetAllPositions();

    public PositionConfig? GetPositionConfig(PositionId point) => database.GetPositionConfig(point);

    /// <summary>
    /// A chain without a condition is always available.
    /// </summary>
    private bool IsAvailable(MissionChainDatabaseEntry chain) =>
        chain.IsAvailableCondition is not { } condition || conditionFactory.IsPassed(condition);
}

public sealed class SideQuestDatabaseService(SideQuestsDatabase database) : ISideQuestChainsDatabase
{
    public IReadOnlyList<MissionChainDatabaseEntry> GetAllChains() => database.GetAllChains();

    public bool TryFind(MissionChainId chainId, [NotNullWhen(true)] out MissionChainDatabaseEntry? chain) =>
        database.TryFind(chainId, out chain);

    public MissionDatabaseEntry GetNextMissionConfig(MissionChainProgress progress) => database.GetNextMissionConfig(progress);

    public PositionsSetConfig GetAllPositions() => database.GetAllPositions();

    public PositionConfig? GetPositionConfig(PositionId point) => database.GetPositionConfig(point);
}

public sealed class MainQuestChainsProgressService(IGameStateStorage gameStateStorage, IContentService contentService)
    : AbstractMissionChainProgressService(gameStateStorage, contentService)
{
    /// <summary>
    /// Its own part of the state keeps main progress, with its accepted chain, apart from side
    /// progress.
    /// </summary>
    protected override MissionChainSetProgressState GetChainSetProgressState(GameState gameState) => gameState.MainQuestSetProgress;
}

public sealed class SideQuestChainsProgressService(IGameStateStorage gameStateStorage, IContentService contentService)
    : AbstractMissionChainProgressService(gameStateStorage, contentService)
{
    protected override MissionChainSetProgressState GetChainSetProgressState(GameState gameState) => gameState.SideQuestSetProgress;
}

public static class MissionChainProgressExtensions
{
    /// The number of a chain's next mission, from 1; also for a chain that was never begun.
    public static int GetNextMissionNumber(this IMissionChainProgressService progress, MissionChainId chainId) =>
        progress.HasProgress(chainId) ? progress.GetChainProgress(chainId).CompletedMissionsAmount + 1 : 1;

    /// <summary>
    /// Worked out, not stored: after three of three missions the next number is 4, which the chain
    /// does not have, so it is complete. A chain without missions is complete from the start.
    /// </summary>
    public static bool IsComplete(this IMissionChainProgressService progress, MissionChainDatabaseEntry chain) =>
        !chain.TryGetMission(progress.GetNextMissionNumber(chain.ChainId), out _);
}
