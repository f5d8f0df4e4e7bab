namespace Korrin.Units.Animation;

/// The body that an effect is put on. Props have no unit and no meshes.
public readonly record struct EffectSpot(IUnitBoneProvider Bones, IUnit? Unit, Transform Skin, IUnitAnimatorVisuals? Visuals = null);
