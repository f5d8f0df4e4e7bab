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

/// The same, with the reason.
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
}
