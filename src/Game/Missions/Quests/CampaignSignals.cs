namespace Korrin.Session;

public sealed record CampaignMissionCompleteStartSignal(IMissionInfo MissionInfo);

public sealed record CampaignMissionCompleteEndSignal(int CompletedLevel) : IActivityCompletedSignal;

/// Starts a new series of numbered analytics events.
public sealed record StartMissionAnalyticsSignal;

public sealed record StopInGameTrackingSignal;

public sealed record StopMissionAnalyticsSignal(MissionState MissionState, string Reason);

/// Shows the name of a mission for some seconds.
public sealed record ShowMissionInJournalSignal(LocalizationId Name, float ShowDuration);
