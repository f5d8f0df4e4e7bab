namespace Korrin.Session;

/// Raised each time the story goes on: at the start, after each of its missions and after each restart, before its next mission is offered.
public sealed record GameplayLoopStartedSignal : IConditionalEnvironmentUpdateSignal, IRestoreHealthSignal;

/// Raised each time the story stops: when one of its missions is over, is restarted or gives way to another activity. Usually
/// GameplayLoopStartedSignal follows soon.
public sealed record GameplayLoopEndedSignal;

/// Raised when a scene is loaded, so that conditional objects can be placed in it.
public sealed record TrySpawnEnvironmentSignal : IConditionalEnvironmentUpdateSignal;

/// The hero was defeated and is not revived.
public sealed record RevivePlayerFailSignal;

/// The player is taken to the beginning of a mission. What they are doing at a thing or with a person ends.
public interface IRestartSignal;

/// Restarts the mission of the story. Encounters and fights for camps end, and so do most jobs.
public sealed record MissionRestartSignal(MissionRestartReason MissionRestartReason) : IRestartSignal;

/// Restarts a side mission. The story goes on.
public sealed record SideMissionRestartSignal : IRestartSignal;

public enum MissionRestartReason
{
    None,
    PlayerDead,
    RestartMission,
    MissionFailed,
}
