namespace Korrin.Missions;

/// The progress of a mission or of a part of it; the last two states are final.
public enum MissionState
{
    Initialization,
    Prepared,
    InProgress,
    CompleteWithSuccess,
    CompleteWithFail,
}
