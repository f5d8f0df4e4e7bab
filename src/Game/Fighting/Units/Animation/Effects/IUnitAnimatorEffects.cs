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

    /// Takes an effect from its pool, without placing it.
    EffectPoolableElement? CreateEffect(EffectPreset? preset);
    EffectPoolableElement? CreateAndPlayEffect(EffectPreset? preset);

    /// Shows an effect at the body's position without attaching it. With a bone the effect moves along with the unit.
    void ShowHitEffect(EffectId effectId);
    void ShowHitEffect(EffectId effectId, HumanBone targetBone);
    void ShowHitEffect(EffectId effectId, Color color);
    void ShowHitEffect(EffectId effectId, HumanBone targetBone, Color color);

    /// Shows an effect where the unit stands and looks now.
    void ShowEffectOnGround(EffectId effectId);
    void ShowDustEffectLand();
    void ShowEffect(PoolableElementId effectId, Vector3 position);
}
