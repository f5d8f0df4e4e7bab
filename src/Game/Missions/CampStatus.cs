namespace Korrin.Missions;

public enum CampStatus
{
    Initialize,
    Active,
    Accept,
    FailByDistance,
    FailByDeath,
    FailByMissionRestart,
    FailBySceneChange,
    Complete,
}
