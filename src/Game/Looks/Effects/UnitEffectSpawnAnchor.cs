namespace Korrin.Visuals;

/// Where a skill's effect begins: at the weapon if there is one and it is allowed, else at a bone.
public sealed record UnitEffectSpawnAnchor(bool UseWeapon = false, HumanBone Bone = HumanBone.RightHand);
