namespace Korrin.Session;

/// The next mission stands ready and the city is open.
public sealed record GameplayLoopStartedSignal : IConditionalEnvironmentUpdateSignal, IRestoreHealthSignal;

/// No missions follow for now.
public sealed record GameplayLoopEndedSignal;

/// A scene is loaded: objects that stand in it under conditions may be placed.
public sealed record TrySpawnEnvironmentSignal : IConditionalEnvironmentUpdateSignal;

/// The hero is down and stays down.
public sealed record RevivePlayerFailSignal;

public sealed record MissionRestartSignal(MissionRestartReason MissionRestartReason);

public enum MissionRestartReason
{
    None,
    PlayerDead,
    RestartMission,
    MissionFailed,
}
