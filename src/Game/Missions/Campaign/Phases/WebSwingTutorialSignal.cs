namespace Korrin.Session.Tutorial;

public enum TutorialState
{
    Start,
    Complete,

    /// The lesson asks the player to hold the button.
    ShowHold,

    /// The thread has carried the hero up, or has found no hold.
    CompleteHold,

    /// The lesson asks the player to release the button.
    ShowRelease,
    CompleteRelease,
}

/// Reports the state of the swinging lesson.
public sealed record WebSwingTutorialSignal(TutorialState State);
