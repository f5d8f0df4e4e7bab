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

/// The player learns to swing.
public sealed record WebSwingTutorialSignal(TutorialState State);
