namespace Korrin.Missions;

/// How far a mission or a part of it has come; the last two are final.
public enum MissionState
{
    Initialization,
    Prepared,
    InProgress,
    CompleteWithSuccess,
    CompleteWithFail,
}
