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

    /// The encounter's own task was lost, for example because the time was up or a character was not protected.
    FailByMission,
}
