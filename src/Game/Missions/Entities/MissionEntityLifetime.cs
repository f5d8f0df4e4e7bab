/*
 * Decides when the groups of a mission's objects appear in the world and when they go. Each call
 * about a stage becomes a rule, mostly taken from the static utility, that answers for one group
 * at a time with spawn, destroy or nothing. The manager's Handle carries out that answer through
 * the factory and keeps three things in step: the storage that others read, the group's own list
 * and its IsSpawned flag. Handle awaits while it walks through these lists, so one call must have
 * finished before the next one starts.
 */
namespace Korrin.Missions;

/// When a mission's objects are removed. After a failure all of them are, whatever their lifetime is.
public enum MissionEntityLifetimeType
{
    /// The objects stay in the city after the mission has succeeded.
    DuringGameSession,
    DuringMission,

    /// There is no delay: the objects stay like those of `DuringGameSession`.
    DuringMissionWithDelay,
    /// <summary>
    /// With LastStage 1, completing stage 1 keeps the objects (1 &lt; 1 is false) and completing
    /// stage 2 removes them.
    /// </summary>
    DuringStage,
}

/// Whether objects appear as soon as the mission begins, or only in the stages from `FirstStage` to `LastStage`.
public enum MissionEntitySpawnType
{
    AnyStage,
    DefiniteStages,
}

public enum MissionEntityLifetimeResponse
{
    DoNothing,
    ShouldSpawn,
    ShouldDestroy,
}

/// When objects of a mission appear and disappear.
public sealed record MissionEntityLifetimeConfig
{
    public MissionEntityLifetimeType Lifetime { get; init; } = MissionEntityLifetimeType.DuringMission;
    /// <summary>
    /// Left unset, this is AnyStage, the enum's zero value. FirstStage and LastStage then do not
    /// limit spawning, but LastStage still counts for the removal under DuringStage.
    /// </summary>
    public MissionEntitySpawnType Spawn { get; init; }

    /// The first and the last stage, from 0, in which the entities may appear. Those with the lifetime DuringStage are removed when a later
    /// stage than the last one is completed.
    public int FirstStage { get; init; }
    public int LastStage { get; init; }

    public IReadOnlyList<IMissionEntityConfig> Entities { get; init; } = [];
}

public sealed record MissionEntitySetConfig
{
    public IReadOnlyList<MissionEntityLifetimeConfig> EntitySet { get; init; } = [];
}

public static class MissionEntityLifetimeUtility
{
    /// <summary>
    /// Both ends of the range count. With FirstStage 1 and LastStage 3, stage 0 does nothing, stage
    /// 1 spawns, and stage 2 does nothing because the group is already there. If a failure has
    /// cleared the group meanwhile, entering stage 2 spawns it again.
    /// </summary>
    public static MissionEntityLifetimeResponse GetEnterResponse(MissionEntityLifetimeConfig config, int stageIndex, bool isSpawned) =>
        !isSpawned && (config.Spawn == MissionEntitySpawnType.AnyStage || config.FirstStage <= stageIndex && stageIndex <= config.LastStage)
            ? MissionEntityLifetimeResponse.ShouldSpawn
            : MissionEntityLifetimeResponse.DoNothing;

    public static MissionEntityLifetimeResponse GetFailResponse(bool isSpawned) =>
        isSpawned ? MissionEntityLifetimeResponse.ShouldDestroy : MissionEntityLifetimeResponse.DoNothing;

    /// <summary>
    /// Stages count from 0, so the last of 3 has index 2, and 2 + 1 &gt;= 3 ends DuringMission. The
    /// two lifetimes without a case fall to the default and survive completion.
    /// </summary>
    public static MissionEntityLifetimeResponse GetCompleteResponse(
        MissionEntityLifetimeConfig config,
        int stageIndex,
        bool isSpawned,
        int stagesInMission
    )
    {
        var isOver = config.Lifetime switch
        {
            MissionEntityLifetimeType.DuringStage => config.LastStage < stageIndex,
            MissionEntityLifetimeType.DuringMission => stageIndex + 1 >= stagesInMission,
            _ => false,
        };
        return isSpawned && isOver ? MissionEntityLifetimeResponse.ShouldDestroy : MissionEntityLifetimeResponse.DoNothing;
    }
}

public interface IMissionEntityLifetimeManager
{
    IMissionEntityProvider Provider { get; }
    Task EnterStageAsync(int stageIndex, CancellationToken cancellationToken);
    Task FailStageAsync(int stageIndex, CancellationToken cancellationToken);
    Task CompleteStageAsync(int stageIndex, CancellationToken cancellationToken);
    Task ForceClearAsync(CancellationToken cancellationToken);
}

public sealed class MissionEntityLifetimeManager(
    IMissionEntityFactory factory,
    MissionEntitySetConfig config,
    int totalStages,
    IPositionSetProvider pointsProvider
) : IMissionEntityLifetimeManager
{
    private readonly MissionEntityStorage _storage = new();
    private readonly List<Group> _groups = [.. config.EntitySet.Select(group => new Group(group))];

    public IMissionEntityProvider Provider => _storage;

    public Task EnterStageAsync(int stageIndex, CancellationToken cancellationToken) =>
        Handle(group => MissionEntityLifetimeUtility.GetEnterResponse(group.Config, stageIndex, group.IsSpawned), cancellationToken);

    public Task FailStageAsync(int stageIndex, CancellationToken cancellationToken) =>
        Handle(group => MissionEntityLifetimeUtility.GetFailResponse(group.IsSpawned), cancellationToken);

    /// <summary>
    /// Completing the last stage also changes how objects go: they are dismissed instead of
    /// destroyed, so that characters can stay until they are out of the player's sight.
    /// </summary>
    public Task CompleteStageAsync(int stageIndex, CancellationToken cancellationToken) =>
        Handle(
            group => MissionEntityLifetimeUtility.GetCompleteResponse(group.Config, stageIndex, group.IsSpawned, totalStages),
            cancellationToken,
            isOver: stageIndex + 1 >= totalStages
        );

    /// <summary>
    /// The rule ignores lifetime and IsSpawned. A group that never spawned has an empty list and is
    /// left as it was, while one whose spawning broke off halfway still loses the entities it had
    /// listed.
    /// </summary>
    public Task ForceClearAsync(CancellationToken cancellationToken) =>
        Handle(_ => MissionEntityLifetimeResponse.ShouldDestroy, cancellationToken);

    private async Task Handle(Func<Group, MissionEntityLifetimeResponse> rule, CancellationToken cancellationToken, bool isOver = false)
    {
        foreach (var group in _groups)
        {
            var response = rule(group);
            if (response == MissionEntityLifetimeResponse.ShouldSpawn)
            {
                foreach (var config in group.Config.Entities)
                {
                    var entity = await factory.SpawnAsync(config, pointsProvider, cancellationToken);
                    group.Entities.Add(entity);
                    _storage.Add(entity);
                }
                group.IsSpawned = true;
            }
            else if (response == MissionEntityLifetimeResponse.ShouldDestroy)
            {
                foreach (var entity in group.Entities)
                {
                    // Taken out of the storage first, so that nobody can look up an entity while
                    // its removal is being awaited.
                    _storage.Remove(entity.Id);
                    await (isOver ? factory.DismissAsync(entity, cancellationToken) : factory.DestroyAsync(entity, cancellationToken));
                }
                group.Entities.Clear();
                // Allows the group to spawn again when a suitable stage is next entered.
                group.IsSpawned = false;
            }
        }
    }

    private sealed class Group(MissionEntityLifetimeConfig config)
    {
        public MissionEntityLifetimeConfig Config => config;
        public List<IMissionEntity> Entities { get; } = [];
        public bool IsSpawned { get; set; }
    }
}
