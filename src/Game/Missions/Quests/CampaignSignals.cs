namespace Korrin.Session;

public readonly record struct CampaignMissionCompleteStartSignal(IMissionInfo MissionInfo);

public readonly record struct CampaignMissionCompleteEndSignal(int CompletedLevel) : IActivityCompletedSignal;

/// A run of numbered reports begins.
public readonly record struct StartMissionAnalyticsSignal;

public readonly record struct StopInGameTrackingSignal;

public readonly record struct StopMissionAnalyticsSignal(MissionState MissionState, string Reason);

/// Shows the name of a mission for some seconds.
public readonly record struct ShowMissionInJournalSignal(LocalizationId Name, float ShowDuration);
