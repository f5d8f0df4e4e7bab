namespace Korrin.Session;

public readonly record struct CampAnalyticSignal(CampStatus Status, int DurationMs, IMissionInfo MissionInfo, CampSetId CampSetId);

public readonly record struct CampCompleteSequenceFinishedSignal(CampSetId CampSetId);

public readonly record struct CampCompletedSignal(PositionConfig SpawnPoint, CampSetId CampSetId) : IConditionalEnvironmentUpdateSignal, IActivityCompletedSignal;
