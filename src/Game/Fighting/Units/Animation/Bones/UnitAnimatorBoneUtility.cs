using Art.Cast;

namespace Korrin.Units.Animation;

public static class UnitAnimatorBoneUtility
{
    /// Finds a bone: the body's own, then the one on the map, then the root.
    public static Transform ResolveBone(
        Animator? animator,
        IReadOnlyDictionary<HumanBone, Transform>? bonesMap,
        Transform fallbackRoot,
        HumanBone bone
    )
    {
        if (animator?.Bone(bone) is { IsAlive: true } own)
            return own;
        return bonesMap?.GetValueOrDefault(bone) is { IsAlive: true } mapped ? mapped : fallbackRoot;
    }

    public static Transform? ResolveBone(Animator? animator, string boneName) =>
        animator.IsAlive ? ResolveBone(animator.Transform, boneName) : null;

    /// Finds a bone by the path of its names, or by its name anywhere below the root.
    public static Transform? ResolveBone(Transform root, string boneName) =>
        boneName == "" ? null : root.FindChild(boneName) ?? root.FindNamed(boneName);

    /// The rotation of a hand's bone when the hand lies flat on a surface.
    public static Quaternion FlatHand(Limb hand, Vector3 fingers, Vector3 normal)
    {
        // Seen from above, the thumb of the right hand is on its left.
        var thumb = hand == Limb.RightHand ? Vector3.Cross(fingers, normal) : Vector3.Cross(normal, fingers);
        return Quaternion.Look(thumb, fingers) * Quaternion.Conjugate(Held.Turn(hand == Limb.RightHand ? Side.Right : Side.Left));
    }
}
