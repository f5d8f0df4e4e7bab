namespace Korrin.Units.Animation;

/// Effects that belong to a unit.
public interface IUnitAnimatorEffects
{
    void PlayEffect(EffectPreset preset);
    /// On the body, free of it; on a bone it goes with the unit.
    void ShowHitEffect(EffectId effectId);
    void ShowHitEffect(EffectId effectId, HumanBone targetBone);
    void ShowHitEffect(EffectId effectId, Color color);
    void ShowHitEffect(EffectId effectId, HumanBone targetBone, Color color);
    void ShowDustEffectLand();
    void ShowEffect(PoolableElementId effectId, Vector3 position);
}
