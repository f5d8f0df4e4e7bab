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

    /// Props never stretch.
    IUnitAnimatorIdle? Idle { get; }
    IUnitAnimatorCamera Camera { get; }
    IUnitAnimatorState State { get; }

    /// None for skins without any.
    IAdditionalEffectsSystem? AdditionalEffectsSystem { get; }
    bool IsExist { get; }

    /// Below the unit's root; its place there is how far the animation is ahead of the body.
    Transform? SkinTransform { get; }
    Vector3 FootPosition { get; }

    /// What can be seen of the skin now.
    Renderer[] ActiveRenderers { get; }
    CharacterSkinId? CharacterSkinId { get; }

    /// The unit did something: it does not idle.
    void HandleAction();

    /// Kept for when the unit is at ease or fights, by its type.
    void SetStyles(UnitAnimationsStyle style, bool startTrigger);

    /// How the arms are held.
    void SetWeaponType(WeaponEquipType hands, bool startTriggers);

    /// Answers the seconds that it takes.
    float SetTrigger(string trigger, int index);
    float SetTrigger(AnimatorTriggerInfo? triggerInfo);

    /// Below 0: any of the unit's own. Answers the seconds that it takes.
    float TakeHit(int dataHitIndex);
    void UnitReactionStateChanged(IUnitReaction reaction, SkillStatus status);

    /// Breaks off what plays.
    void InterruptToIdle();

    /// Shows one of the skin's variants; below 0 all stays as it is.
    void SelectSkin(int skinSettingsSkinIndex, bool hasSkinnedVfx, CharacterSkinId? characterSkinId);

    /// Falls, or is on its feet again.
    void Death(bool isDead, int lastHitDeathId);
    void AnimatorEvent(string action);
    void Clear();
}
