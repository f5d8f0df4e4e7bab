namespace Korrin.Session;

public sealed record CampAnalyticSignal(CampStatus Status, int DurationMs, IMissionInfo MissionInfo, CampSetId CampSetId);

/// Raised some time after CampCompletedSignal, when the player was asked for a rating if that was due.
public sealed record CampCompleteSequenceFinishedSignal(CampSetId CampSetId);

/// Raised as soon as the player has cleared a camp.
public sealed record CampCompletedSignal(PositionConfig SpawnPoint, CampSetId CampSetId)
    : IConditionalEnvironmentUpdateSignal,
        IActivityCompletedSignal;
