namespace Korrin.Session;

/// The next mission stands ready and the city is open.
public readonly record struct GameplayLoopStartedSignal : IConditionalEnvironmentUpdateSignal, IRestoreHealthSignal;

/// No missions follow for now.
public readonly record struct GameplayLoopEndedSignal;

/// A scene is loaded: what stands in it under conditions may be placed.
public readonly record struct TrySpawnEnvironmentSignal : IConditionalEnvironmentUpdateSignal;

/// The hero is down and stays down.
public readonly record struct RevivePlayerFailSignal;

public readonly record struct MissionRestartSignal(MissionRestartReason MissionRestartReason);

public enum MissionRestartReason { None, PlayerDead, RestartMission, MissionFailed }
