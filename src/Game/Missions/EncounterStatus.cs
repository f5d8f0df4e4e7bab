namespace Korrin.Missions;

/// The state of an encounter in the streets.
public enum EncounterStatus
{
    Initialize,

    /// The encounter has started, and the player is not near yet.
    Active,

    /// The player has come near and takes part.
    Accept,

    /// The player has moved away without taking part.
    Skip,
    Fail,
    Complete,
}

/// The state of an encounter, for reports. If the encounter was ended early, this includes the reason.
public enum EncounterAnalyticStatus
{
    Initialize,
    ActiveByTimer,
    Accept,
    SkipByDistance,
    FailByDistance,
    FailByDeath,
    FailByCampaignMissionConflict,
    FailByRestart,
    Complete,

    /// The encounter's own task was lost, for example because the time was up or a character was not protected.
    FailByMission,
}
