namespace Korrin.Units;

/// Checks whether an enemy can see a target.
public static class EnemyBehaviourUtility
{
    /// Enemies ignore units with one of these attributes.
    public static readonly IReadOnlyList<UnitAttribute> DisallowedTargetAttributes =
    [
        UnitAttributesUtility.CinematicPlaying,
        UnitAttributesUtility.JustSpawned,
    ];

    public static bool IsValidTargetState(IUnit? target) => target is not null && !target.HasAnyAttribute(DisallowedTargetAttributes);

    /// Whether the target is near enough, within the field of view, and none of its bones is hidden.
    public static bool IsWithinSight(
        Transform own,
        Vector3 eyeOffset,
        float viewAngle,
        float viewDistance,
        IUnit? target,
        Layers ignoredLayers,
        IReadOnlyList<HumanBone> bones
    )
    {
        if (target is null)
            return false;
        var body = target.Body.Transform;
        var way = body.Position - own.Position;
        if (way.Flat.LengthSquared() >= viewDistance * viewDistance || Vector3.Angle(own.Forward, way) >= viewAngle / 2)
            return false;
        for (var i = 0; i < bones.Count; i++)
            if (LineOfSight(own, eyeOffset, target.Animator.Bones.GetBone(bones[i]), ignoredLayers) is { } hit && !IsAncestor(body, hit))
                return false;
        return true;
    }

    /// The obstacle between the two; null if there is none.
    public static Transform? LineOfSight(Transform own, Vector3 eyeOffset, Transform target, Layers ignoredLayers)
    {
        var eye = own.ToWorld(eyeOffset);
        var way = target.Position - eye;
        return Physics.Cast(new(eye, way.Normalized), way.Length(), Layers.All & ~ignoredLayers, out var hit)
            ? hit.Collider!.Transform
            : null;
    }

    /// Whether one of the two transforms is a parent of the other.
    public static bool IsAncestor(Transform target, Transform hit) => hit.IsWithin(target) || target.IsWithin(hit);
}
