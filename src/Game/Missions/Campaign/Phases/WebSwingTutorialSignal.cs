namespace Korrin.Session.Tutorial;

public enum TutorialState { Start, Complete, ShowHold, CompleteHold, ShowRelease, CompleteRelease }

/// The player learns to swing.
public readonly record struct WebSwingTutorialSignal(TutorialState State);
