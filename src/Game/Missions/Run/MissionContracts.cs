namespace Korrin.Missions;

public enum MissionStatus
{
    CompleteWithSuccess,
    CompleteWithFail,
}

public enum MissionClearReason
{
    Complete,
    Fail,
    Restart,
}

public enum FailMissionStageReason
{
    PlayerDead,
    PlayerMovedAway,
    PlayerLeftBounds,
    TimeLeft,
    Restart,
    UnitLost,
    RivalWon,
    LeftBroom,

    /// The player has asked to leave, and needs no telling.
    Left,
}

/// How a mission ended. The reason means something only when it failed.
public readonly record struct MissionResponse(MissionStatus Status, FailMissionStageReason FailReason)
{
    public static MissionResponse Complete => default;

    public static MissionResponse Fail(FailMissionStageReason reason) => new(MissionStatus.CompleteWithFail, reason);

    public bool IsSuccess => Status == MissionStatus.CompleteWithSuccess;
}

/// What is reported of a step inside a stage.
public readonly record struct SubStageAnalyticData(
    int SubStageIndex,
    string SubStageName,
    IReadOnlyDictionary<string, object>? ExtraData = null
);

/// News of a stage for those who know what it means.
public interface IMetaDataEvent;

/// The first enemy is after the player.
public readonly record struct EnemyHasAggroToPlayerEvent : IMetaDataEvent;

public readonly record struct LastEnemyKilledEvent(Vector3 Position) : IMetaDataEvent;

/// Somebody or something that the stage was about: whoever was kept from harm.
public readonly record struct ObjectMetaDataEvent(object Object) : IMetaDataEvent;

public interface IMissionEvents
{
    /// Raised each time that a stage begins, also again.
    event Action? OnStageStart;
    event Action? OnStageComplete;
    event Action<SubStageAnalyticData>? OnSubStageComplete;
    event Action<IMetaDataEvent>? OnStageMetaDataEvent;
}

public interface IMissionStateInfo
{
    string Id { get; }
}

public sealed record MissionStateInfo(string Id) : IMissionStateInfo;

/// A mission for one run: prepared, started, cleared.
public interface IMission : IMissionEvents
{
    /// The position of the current stage.
    Vector3 Position { get; }
    IMissionStateInfo StateInfo { get; }

    /// What the current stage counts, by name.
    IReadOnlyDictionary<string, object>? StageInfo { get; }
    Task PrepareAsync(int startStageIndex, CancellationToken cancellationToken);
    Task<MissionResponse> StartAsync(CancellationToken cancellationToken);
    Task ClearAndDestroyAsync(bool forceClearEntities, MissionClearReason clearReason, CancellationToken cancellationToken);
    IReadOnlyDictionary<string, object>? GetExtraFailInfo(int stageIndex);
    IReadOnlyDictionary<string, object>? GetExtraCompleteInfo(int stageIndex);
}

public interface IMissionFactory
{
    /// Makes a mission that is ready to start at the stage after those that are complete.
    Task<IMission> CreateAndPrepareAsync(
        GameplayActivityType activityType,
        MissionConfig config,
        int stagesComplete,
        CancellationToken cancellationToken
    );
}
