/*
 * Keeps the position service in step with which listed missions can be started now. Changes in
 * main or side progress and in the running state of an activity all lead to
 * SynchronizeMissionPositions, which goes through the whole list again and adds or removes each
 * place. GuideBetweenMissions reads HasMissionPosition to decide whether a companion is wanted.
 * Initialize has to run first, since it makes the subscriptions and the first pass; Dispose undoes
 * both.
 */
using R3;

namespace Korrin.Missions;

/// The missions to whose start a companion leads the player, and that companion.
public sealed class CompanionGuidancePositionConfiguration : Asset
{
    public IReadOnlyList<MissionId> MissionIds { get; init; } = [];

    /// The companion who appears between two missions.
    public required CompanionModel Guide { get; init; }

    /// Seconds for which the player can look around before the companion leads on.
    public float Patience { get; init; } = 6;
}

/// Gives companions the start of the next mission as a place to lead to, if that mission is listed. The place is removed while another
/// activity is running, because that may have places of its own.
public sealed class CompanionGuidancePositionController(
    ICompanionGuidancePositionService positionService,
    CompanionGuidancePositionConfiguration configuration,
    IMainQuestChainsDatabase mainDatabase,
    ISideQuestChainsDatabase sideDatabase,
    MainQuestChainsProgressService mainProgress,
    SideQuestChainsProgressService sideProgress,
    IConditionFactory conditionFactory,
    IGameStateStorage gameStateStorage,
    IGameFeaturesConfiguration features,
    IGameplayActivityProvider activities
) : INeedInitialize, IDisposable
{
    /// <summary>
    /// Holds a mission exactly while its place is registered. The same PositionDefinition instance
    /// is kept because Unregister needs it.
    /// </summary>
    private readonly Dictionary<MissionId, PositionDefinition> _registeredMissionPositions = [];
    private readonly List<IDisposable> _listeners = [];

    public bool HasMissionPosition => _registeredMissionPositions.Count > 0;

    /// <summary>
    /// Any activity counts, not just missions. For example, AbstractQuestService sets its activity
    /// running in PrepareAsync, so the places go away before the mission starts.
    /// </summary>
    private bool IsPlayerBusy =>
        Enum.GetValues<GameplayActivityType>().Any(activity => activities.GetIsRunningState(activity).CurrentValue);

    public void Initialize()
    {
        mainProgress.OnUpdate += SynchronizeMissionPositions;
        sideProgress.OnUpdate += SynchronizeMissionPositions;
        // Each state delivers its current value on subscribing. Skip(1) drops that one, so that
        // the single call below does the first pass instead of one pass per activity.
        foreach (var activity in Enum.GetValues<GameplayActivityType>())
            _listeners.Add(activities.GetIsRunningState(activity).Skip(1).Subscribe(_ => SynchronizeMissionPositions()));
        SynchronizeMissionPositions();
    }

    public void Dispose()
    {
        mainProgress.OnUpdate -= SynchronizeMissionPositions;
        sideProgress.OnUpdate -= SynchronizeMissionPositions;
        _listeners.ForEach(listener => listener.Dispose());
        // The keys are copied because Remove changes the dictionary during the loop.
        foreach (var mission in _registeredMissionPositions.Keys.ToArray())
            Remove(mission);
    }

    private void SynchronizeMissionPositions()
    {
        // When this is false, the loop removes each listed mission without looking at its chain.
        var isOn = gameStateStorage.IsStateExists() && !IsPlayerBusy;
        foreach (var mission in configuration.MissionIds)
            if (isOn && FindStart(mission) is { } start)
                Add(mission, start);
            else
                Remove(mission);
    }

    private void Add(MissionId mission, Vector3 start)
    {
        // Passes are frequent, so a mission that is already present is left alone and not
        // registered twice. It keeps its first position until it is removed.
        if (_registeredMissionPositions.ContainsKey(mission))
            return;
        var position = new PositionDefinition(PositionDefinitionType.Mission, start);
        _registeredMissionPositions.Add(mission, position);
        positionService.Register(position);
    }

    private void Remove(MissionId mission)
    {
        if (_registeredMissionPositions.Remove(mission, out var position))
            positionService.Unregister(position);
    }

    /// <summary>
    /// The story's chains are searched first and side chains only if that finds nothing. Only the
    /// story has an upper limit.
    /// </summary>
    private Vector3? FindStart(MissionId mission) =>
        FindStart(mission, mainDatabase, mainProgress, LastAvailable) ?? FindStart(mission, sideDatabase, sideProgress, _ => int.MaxValue);

    private Vector3? FindStart<T>(MissionId mission, T database, IMissionChainProgressService progress, Func<MissionChainId, int> last)
        where T : IMissionChainsDatabase, IPositionSetProvider
    {
        foreach (var chain in database.GetAllChains())
        {
            var next = chain.FindMissionFrom(progress.GetNextMissionNumber(chain.ChainId), last(chain.ChainId));
            // Just the one mission found for the chain is compared, so a listed mission that comes
            // later in it gets no place yet.
            if (next is null || next.MissionConfig.MissionId != mission || !conditionFactory.IsPassed(next.IsAvailableCondition))
                continue;
            // A match without a usable point does not end the search; the remaining chains are
            // still tried.
            if (FindStart(next, database) is { } start)
                return start;
        }
        return null;
    }

    /// The launch point of the mission; without one, the place of its first stage.
    private static Vector3? FindStart(MissionDatabaseEntry next, IPositionSetProvider points) =>
        points.TryGetLaunchPoint(next, out var launch) ? launch!.Position
        : next.MissionConfig.Stages is [{ PositionId: { } first }, ..] && !first.IsNone()
            ? next.MissionConfig.GetPositionConfig(first)?.Position
        : null;

    /// <summary>
    /// Without a limiter for the chain, int.MaxValue leaves it open to its end.
    /// </summary>
    private int LastAvailable(MissionChainId chain) =>
        features.MainQuestLimiters?.Find(limiter => limiter.chainId == chain)?.lastAvailableMission ?? int.MaxValue;
}
