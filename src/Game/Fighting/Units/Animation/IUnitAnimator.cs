namespace Korrin.Units.Animation;

/// The unit's skin and its animations.
public interface IUnitAnimator
{
    /// Raised with the name of an animation event.
    event Action<string>? AnimationEvent;
    IUnitAnimatorDriver Driver { get; }
    IUnitAnimatorVisuals Visuals { get; }
    IUnitAnimatorEffects Effects { get; }
    IUnitBoneProvider Bones { get; }

    /// The unit's idle animations; null for static objects.
    IUnitAnimatorIdle? Idle { get; }
    IUnitAnimatorCamera Camera { get; }
    IUnitAnimatorState State { get; }

    /// The effects of the skin; null for skins without any.
    IAdditionalEffectsSystem? AdditionalEffectsSystem { get; }
    bool IsExist { get; }

    /// The root of the skin, a child of the unit. Its local position is the distance that the animation is ahead of the body.
    Transform? SkinTransform { get; }
    Vector3 FootPosition { get; }

    /// The visible renderers of the skin.
    Renderer[] ActiveRenderers { get; }
    CharacterSkinId? CharacterSkinId { get; }

    /// Reports an action of the unit, so that no idle animation starts.
    void HandleAction();

    /// Stores the animation style for peace or for fighting, depending on the style's type.
    void SetStyles(UnitAnimationsStyle style, bool startTrigger);

    /// Sets how the arms hold the weapon.
    void SetWeaponType(WeaponEquipType hands, bool startTriggers);

    /// Plays an animation. Returns its duration in seconds.
    float SetTrigger(string trigger, int index);
    float SetTrigger(AnimatorTriggerInfo? triggerInfo);

    /// Plays a hit animation; below 0 one of the unit's default ones. Returns its duration in seconds.
    float TakeHit(int dataHitIndex);
    void UnitReactionStateChanged(IUnitReaction reaction, SkillStatus status);

    /// Cancels the present animation.
    void InterruptToIdle();

    /// Shows one of the skin's variants; below 0 all stays as it is.
    void SelectSkin(int skinSettingsSkinIndex, bool hasSkinnedVfx, CharacterSkinId? characterSkinId);

    /// Plays the death animation, or returns to a living pose.
    void Death(bool isDead, int lastHitDeathId);

    /// Raises an animation event, as if an animation had raised it.
    void AnimatorEvent(string action);

    /// Does nothing on all present animators.
    void Clear();
}
