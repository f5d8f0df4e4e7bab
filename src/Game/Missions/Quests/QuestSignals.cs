namespace Korrin.Missions;

/// A run of a main mission has ended.
public readonly record struct MainQuestResponseSignal(MissionResponse Response);
/// A run of a side mission has ended.
public readonly record struct SideQuestResponseSignal(MissionResponse Response);
