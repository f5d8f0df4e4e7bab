namespace Korrin.Units.Animation;

/// Effects and sounds that belong to a unit.
public interface IUnitAnimatorEffects
{
    PoolableElementId DefendEffectId { get; }
    string StepSfxName { get; }

    /// Where sounds come from, measured from the skin's root.
    Vector3 AudioPositionOffset { get; }
    void SetSkinContext(bool hasSkinnedEffects, CharacterSkinId? characterSkinId);
    EffectPreset? ChooseEffectPreset(SkinnedEffectPreset preset);
    void PlaySkinnedEffect(SkinnedEffectPreset preset);
    void PlayEffect(EffectPreset? preset);

    /// Takes an effect from its pool. It is not placed yet.
    EffectPoolableElement? CreateEffect(EffectPreset? preset);
    EffectPoolableElement? CreateAndPlayEffect(EffectPreset? preset);

    /// Shows an effect on the body, free of it; on a bone it goes with the unit.
    void ShowHitEffect(EffectId effectId);
    void ShowHitEffect(EffectId effectId, HumanBone targetBone);
    void ShowHitEffect(EffectId effectId, Color color);
    void ShowHitEffect(EffectId effectId, HumanBone targetBone, Color color);

    /// Shows an effect where the unit stands and looks now.
    void ShowEffectOnGround(EffectId effectId);
    void ShowDustEffectLand();
    void ShowEffect(PoolableElementId effectId, Vector3 position);
}
