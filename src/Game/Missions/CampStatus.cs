namespace Korrin.Missions;

public enum CampStatus
{
    Initialize,

    /// The camp stands in the city, and nobody fights for it.
    Active,

    /// The player fights for the camp.
    Accept,
    FailByDistance,
    FailByDeath,
    FailByMissionRestart,
    FailBySceneChange,
    Complete,
}
