namespace Korrin.Missions;

/// A run of a main mission has ended.
public sealed record MainQuestResponseSignal(MissionResponse Response);

/// A run of a side mission has ended.
public sealed record SideQuestResponseSignal(MissionResponse Response);
