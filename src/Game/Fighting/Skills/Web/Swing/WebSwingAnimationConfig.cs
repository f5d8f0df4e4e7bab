namespace Korrin.Units.CoreUnit.Skills;

/// One animation of hanging on the thread.
public sealed record WebSwingAnimationConfig
{
    public int AnimatorTriggerId { get; init; }
    public bool CanBeUsedForLeftHand { get; init; }
    public bool CanBeUsedForRightHand { get; init; }
}
