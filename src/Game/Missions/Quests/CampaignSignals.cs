namespace Korrin.Session;

/// Raised when a mission of the story is completed, before its reward is given.
public sealed record CampaignMissionCompleteStartSignal(IMissionInfo MissionInfo);

/// Raised when the reward for a mission of the story was given.
public sealed record CampaignMissionCompleteEndSignal(int CompletedLevel) : IActivityCompletedSignal;

/// Raised when a mission of the story or a side mission starts. With it begins a new series of numbered analytics events.
public sealed record StartMissionAnalyticsSignal;

/// Ends the series of analytics events that StartMissionAnalyticsSignal has begun.
public sealed record StopInGameTrackingSignal;

/// The result of a mission of the story or a side mission, for crash reports. The reason is empty after a success.
public sealed record StopMissionAnalyticsSignal(MissionState MissionState, string Reason);

/// Shows the name of a mission for some seconds.
public sealed record ShowMissionInJournalSignal(LocalizationId Name, float ShowDuration);
