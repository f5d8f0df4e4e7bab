namespace Korrin.Missions;

public enum EncounterStatus
{
    Initialize,
    Active,
    Accept,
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

    /// What the scuffle was about went wrong: the time was up, or somebody was not kept from harm.
    FailByMission,
}
