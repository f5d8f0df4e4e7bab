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

/// How a scuffle stands, for reports: with the reason if it was ended.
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
