namespace Korrin.Session.Tutorial;

public enum TutorialState
{
    Start,
    Complete,
    ShowHold,
    CompleteHold,
    ShowRelease,
    CompleteRelease,
}

/// Reports the state of the swinging lesson.
public sealed record WebSwingTutorialSignal(TutorialState State);
