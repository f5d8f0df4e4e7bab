using System.Diagnostics.CodeAnalysis;

namespace Korrin.Units.Animation;

/// Returns the middle of the object for bones that it lacks. Shots aimed at the foot of the object would hit the ground before it.
internal sealed class StaticUnitBoneProvider(StaticUnitAnimator owner) : IUnitBoneProvider
{
    private Transform? _middle;

    /// The middle of the unit; objects that are no units return their root.
    private Transform Middle
    {
        get
        {
            if (owner.Unit is not { IsExist: true, Body: { } body })
                return _middle ?? owner.Transform;
            _middle ??= new SceneObject("Middle", owner.Transform).Transform;
            _middle.Position = body.ColliderCenter;
            return _middle;
        }
    }

    public Transform GetBone(HumanBone bone) => UnitAnimatorBoneUtility.ResolveBone(owner.Animator, owner.BonesMap, Middle, bone);

    public Transform? GetBone(string boneName) =>
        owner.Animator is { } animator
            ? UnitAnimatorBoneUtility.ResolveBone(animator, boneName)
            : UnitAnimatorBoneUtility.ResolveBone(owner.Transform, boneName);

    public bool TryGetBone(string boneName, [NotNullWhen(true)] out Transform? bone) => (bone = GetBone(boneName)) is not null;
}
