namespace Korrin.Units.Animation;

/// The unit's skin and how it moves.
public interface IUnitAnimator
{
    /// Told by animations, by name.
    event Action<string>? AnimationEvent;
    IUnitAnimatorDriver Driver { get; }
    IUnitAnimatorVisuals Visuals { get; }
    IUnitBoneProvider Bones { get; }
    IUnitAnimatorState State { get; }
    bool IsExist { get; }
    /// Below the unit's root; its place there is how far the animation is ahead of the body.
    Transform? SkinTransform { get; }
    CharacterSkinId? CharacterSkinId { get; }
    /// The unit did something: it does not idle.
    void HandleAction();
    /// Answers the seconds that it takes.
    float SetTrigger(string trigger, int index);
    float SetTrigger(AnimatorTriggerInfo? triggerInfo);
    void UnitReactionStateChanged(IUnitReaction reaction, SkillStatus status);
    void AnimatorEvent(string action);
    void Clear();
}
