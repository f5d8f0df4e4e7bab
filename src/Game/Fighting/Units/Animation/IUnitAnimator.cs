namespace Korrin.Units.Animation;

/// The unit's skin and how it moves.
public interface IUnitAnimator
{
    /// An animation tells an event, by name.
    event Action<string>? AnimationEvent;
    IUnitAnimatorDriver Driver { get; }
    IUnitAnimatorVisuals Visuals { get; }
    IUnitAnimatorEffects Effects { get; }
    IUnitBoneProvider Bones { get; }

    /// What the unit does when left alone; none for things.
    IUnitAnimatorIdle? Idle { get; }
    IUnitAnimatorCamera Camera { get; }
    IUnitAnimatorState State { get; }

    /// Effects that the skin carries; none for skins without any.
    IAdditionalEffectsSystem? AdditionalEffectsSystem { get; }
    bool IsExist { get; }

    /// The root of the skin, below the unit's: its place there is how far the animation is ahead of the body.
    Transform? SkinTransform { get; }
    Vector3 FootPosition { get; }

    /// What can be seen of the skin now.
    Renderer[] ActiveRenderers { get; }
    CharacterSkinId? CharacterSkinId { get; }

    /// Notes that the unit did something: it does not idle.
    void HandleAction();

    /// Keeps a style for when the unit is at ease or fights, by the style's type.
    void SetStyles(UnitAnimationsStyle style, bool startTrigger);

    /// Says how the arms are held.
    void SetWeaponType(WeaponEquipType hands, bool startTriggers);

    /// Plays an animation, and answers the seconds that it takes.
    float SetTrigger(string trigger, int index);
    float SetTrigger(AnimatorTriggerInfo? triggerInfo);

    /// Flinches. Below 0: any of the unit's own ways. Answers the seconds that it takes.
    float TakeHit(int dataHitIndex);
    void UnitReactionStateChanged(IUnitReaction reaction, SkillStatus status);

    /// Breaks off what plays.
    void InterruptToIdle();

    /// Shows one of the skin's variants; below 0 all stays as it is.
    void SelectSkin(int skinSettingsSkinIndex, bool hasSkinnedVfx, CharacterSkinId? characterSkinId);

    /// Makes the skin fall, or puts it on its feet again.
    void Death(bool isDead, int lastHitDeathId);
    void AnimatorEvent(string action);
    void Clear();
}
