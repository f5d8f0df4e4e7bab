namespace Korrin.Session;

/// The next mission stands ready and the city is open.
public sealed record GameplayLoopStartedSignal : IConditionalEnvironmentUpdateSignal, IRestoreHealthSignal;

/// No missions follow for now.
public sealed record GameplayLoopEndedSignal;

/// Raised when a scene is loaded, so that conditional objects can be placed in it.
public sealed record TrySpawnEnvironmentSignal : IConditionalEnvironmentUpdateSignal;

/// The hero was defeated and is not revived.
public sealed record RevivePlayerFailSignal;

public sealed record MissionRestartSignal(MissionRestartReason MissionRestartReason);

public enum MissionRestartReason
{
    None,
    PlayerDead,
    RestartMission,
    MissionFailed,
}
