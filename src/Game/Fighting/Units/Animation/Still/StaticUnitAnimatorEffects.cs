namespace Korrin.Units.Animation;

/// Shows only effects with a preset. A static object has no default hit effect.
internal sealed class StaticUnitAnimatorEffects(StaticUnitAnimator owner) : IUnitAnimatorEffects
{
    public PoolableElementId DefendEffectId { get; } = new("defendEffect");
    public string StepSfxName => "step";
    public Vector3 AudioPositionOffset => Vector3.Up;

    public void SetSkinContext(bool hasSkinnedEffects, CharacterSkinId? characterSkinId) { }

    public EffectPreset? ChooseEffectPreset(SkinnedEffectPreset preset) => preset.DefaultEffectPreset;

    public void PlaySkinnedEffect(SkinnedEffectPreset preset) => PlayEffect(preset.DefaultEffectPreset);

    public void PlayEffect(EffectPreset? preset) => CreateAndPlayEffect(preset);

    public EffectPoolableElement? CreateEffect(EffectPreset? preset) =>
        UnitAnimatorEffectUtility.CreateEffect(owner.EffectsPoolsManger, preset);

    public EffectPoolableElement? CreateAndPlayEffect(EffectPreset? preset) =>
        UnitAnimatorEffectUtility.CreateAndPlayEffect(owner.EffectsPoolsManger, preset, new(owner.Bones, owner.Unit, owner.Transform));

    public void ShowHitEffect(EffectId effectId) { }

    public void ShowHitEffect(EffectId effectId, HumanBone targetBone) { }

    public void ShowHitEffect(EffectId effectId, Color color) { }

    public void ShowHitEffect(EffectId effectId, HumanBone targetBone, Color color) { }

    public void ShowEffectOnGround(EffectId effectId) { }

    public void ShowDustEffectLand() { }

    public void ShowEffect(PoolableElementId effectId, Vector3 position) { }
}
