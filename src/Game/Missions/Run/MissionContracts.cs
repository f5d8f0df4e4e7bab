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

/// Why a stage was lost. It chooses the message to the player.
public enum FailMissionStageReason
{
    PlayerDead,

    /// The player is too far from a place.
    PlayerMovedAway,

    /// The player is outside an area.
    PlayerLeftBounds,

    /// The time is up.
    TimeLeft,
    Restart,

    /// The character whom the player had to protect was defeated.
    UnitLost,

    /// The player has got off the broom during a race.
    LeftBroom,

    /// The time of a race is up, and it begins again at once. The message says how to leave it.
    RaceLost,

    /// The player has chosen to leave, and needs no message.
    Left,
}

/// The result of a mission. The reason matters only after a failure.
public readonly record struct MissionResponse(MissionStatus Status, FailMissionStageReason FailReason)
{
    public static MissionResponse Complete => default;

    public static MissionResponse Fail(FailMissionStageReason reason) => new(MissionStatus.CompleteWithFail, reason);

    public bool IsSuccess => Status == MissionStatus.CompleteWithSuccess;
}

/// The analytics data of a step within a stage.
public readonly record struct SubStageAnalyticData(
    int SubStageIndex,
    string SubStageName,
    IReadOnlyDictionary<string, object>? ExtraData = null
);

/// An event of a stage, for listeners that know its type.
public interface IMetaDataEvent;

/// The first enemy has begun to attack the player.
public readonly record struct EnemyHasAggroToPlayerEvent : IMetaDataEvent;

public readonly record struct LastEnemyKilledEvent(Vector3 Position) : IMetaDataEvent;

/// The object or character that the stage was about, such as one who was defended.
public readonly record struct ObjectMetaDataEvent(object Object) : IMetaDataEvent;

public interface IMissionEvents
{
    /// Raised each time a stage begins, also after a restart.
    event Action? OnStageStart;
    event Action? OnStageComplete;
    event Action<SubStageAnalyticData>? OnSubStageComplete;
    event Action<IMetaDataEvent>? OnStageMetaDataEvent;

    /// Raised when the player has done what the mission asks for: its reward is safe, however the rest of the run ends.
    event Action? Earned;
}

public interface IMissionStateInfo
{
    string Id { get; }
}

public sealed record MissionStateInfo(string Id) : IMissionStateInfo;

/// A mission for one run: it is prepared, started and cleared.
public interface IMission : IMissionEvents
{
    /// The position of the current stage.
    Vector3 Position { get; }
    IMissionStateInfo StateInfo { get; }

    /// The current stage's own values for reports about the mission, by name.
    IReadOnlyDictionary<string, object>? StageInfo { get; }
    Task PrepareAsync(int startStageIndex, CancellationToken cancellationToken);
    Task<MissionResponse> StartAsync(CancellationToken cancellationToken);
    Task ClearAndDestroyAsync(bool forceClearEntities, MissionClearReason clearReason, CancellationToken cancellationToken);
    IReadOnlyDictionary<string, object>? GetExtraFailInfo(int stageIndex);
    IReadOnlyDictionary<string, object>? GetExtraCompleteInfo(int stageIndex);
}

public interface IMissionFactory
{
    /// Creates a mission that is ready to start after its completed stages.
    Task<IMission> CreateAndPrepareAsync(
        GameplayActivityType activityType,
        MissionConfig config,
        int stagesComplete,
        CancellationToken cancellationToken
    );
}
