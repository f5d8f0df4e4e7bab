namespace Korrin.Session;

public sealed record CampAnalyticSignal(CampStatus Status, int DurationMs, IMissionInfo MissionInfo, CampSetId CampSetId);

public sealed record CampCompleteSequenceFinishedSignal(CampSetId CampSetId);

public sealed record CampCompletedSignal(PositionConfig SpawnPoint, CampSetId CampSetId)
    : IConditionalEnvironmentUpdateSignal,
        IActivityCompletedSignal,
        IRestoreHealthSignal;
