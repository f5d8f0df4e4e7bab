using System.Diagnostics.CodeAnalysis;

namespace Korrin.Units.Animation;

/// Whoever aims at the chest of a chest gets the chest.
internal sealed class StaticUnitBoneProvider(StaticUnitAnimator owner) : IUnitBoneProvider
{
    public Transform GetBone(HumanBone bone) => UnitAnimatorBoneUtility.ResolveBone(owner.Animator, owner.BonesMap, owner.Transform, bone);

    public Transform? GetBone(string boneName) =>
        owner.Animator is { } animator
            ? UnitAnimatorBoneUtility.ResolveBone(animator, boneName)
            : UnitAnimatorBoneUtility.ResolveBone(owner.Transform, boneName);

    public bool TryGetBone(string boneName, [NotNullWhen(true)] out Transform? bone) => (bone = GetBone(boneName)) is not null;
}
