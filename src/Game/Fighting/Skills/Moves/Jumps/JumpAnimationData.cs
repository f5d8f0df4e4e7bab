namespace Korrin.Units.CoreUnit.Skills;

/// The animations of a jump from one stance.
public sealed record JumpAnimationData
{
    public AnimatorTriggerInfo PushAnimation { get; init; } = new();
    public bool PlayTransition { get; init; }
    public AnimatorTriggerInfo TransitionToFlyAnimation { get; init; } = new();

    /// The state of the fall that follows; empty: none.
    public string LocomotionFallName { get; init; } = "";
    public int LocomotionFallIndex { get; init; }

    public AnimatorTriggerInfo GetPushAnimation() => PushAnimation;

    public AnimatorTriggerInfo? GetTransitionAnimation() => PlayTransition ? TransitionToFlyAnimation : null;

    public void PlayFlyAnimation(IUnitAnimator animator)
    {
        if (!string.IsNullOrEmpty(LocomotionFallName))
            animator.SetTrigger(LocomotionFallName, LocomotionFallIndex);
    }
}
