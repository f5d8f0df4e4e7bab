namespace Korrin.Units.Animation;

/// The unit's skin and how it moves.
public interface IUnitAnimator
{
    /// Told by animations, by name.
    event Action<string>? AnimationEvent;
    IUnitAnimatorDriver Driver { get; }
    IUnitAnimatorVisuals Visuals { get; }
    IUnitAnimatorEffects Effects { get; }
    IUnitBoneProvider Bones { get; }
    IUnitAnimatorCamera Camera { get; }
    IUnitAnimatorState State { get; }
    bool IsExist { get; }
    /// Below the unit's root; its place there is how far the animation is ahead of the body.
    Transform? SkinTransform { get; }
    /// What can be seen of the skin now.
    Renderer[] ActiveRenderers { get; }
    CharacterSkinId? CharacterSkinId { get; }
    /// The unit did something: it does not idle.
    void HandleAction();
    /// Answers the seconds that it takes.
    float SetTrigger(string trigger, int index);
    float SetTrigger(AnimatorTriggerInfo? triggerInfo);
    /// Below 0: any of the unit's own. Answers the seconds that it takes.
    float TakeHit(int dataHitIndex);
    /// Falls, or is on its feet again.
    void Death(bool isDead, int lastHitDeathId);
    /// Breaks off what plays.
    void InterruptToIdle();
    void UnitReactionStateChanged(IUnitReaction reaction, SkillStatus status);
    void AnimatorEvent(string action);
    void Clear();
}
