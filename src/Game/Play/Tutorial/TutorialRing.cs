namespace Korrin.Session.Tutorial;

/// A ring of steam on the way to the first letter box: it throws the hero on to the next.
public sealed class TutorialRing : ForceJumpAreaTrigger
{
    public int RingIndex { get; init; }

    protected override void OnAreaEntered() => Analytics.TutorialRingEntered(RingIndex);
}
