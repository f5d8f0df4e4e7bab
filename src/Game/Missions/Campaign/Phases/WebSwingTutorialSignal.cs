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

/// Tells how the lesson in swinging stands.
public sealed record WebSwingTutorialSignal(TutorialState State);
