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

/// Restarts the mission of the story. Encounters and fights for camps end, and so do most jobs.
public sealed record MissionRestartSignal(MissionRestartReason MissionRestartReason);

public enum MissionRestartReason
{
    None,
    PlayerDead,
    RestartMission,
    MissionFailed,
}
