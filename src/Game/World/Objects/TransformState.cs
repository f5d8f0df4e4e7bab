namespace Korrin.World;

/// Position, rotation in degrees, and scale of an object.
public readonly record struct TransformState(Vector3 Position, Vector3 Rotation, Vector3 Scale)
{
    public TransformState(Transform transform, bool isWorldSpace)
        : this(
            isWorldSpace ? transform.Position : transform.LocalPosition,
            (isWorldSpace ? transform.Rotation : transform.LocalRotation).ToAngles(),
            transform.LocalScale
        ) { }

    public static TransformState Lerp(TransformState from, TransformState to, float share)
    {
        share = Math.Clamp(share, 0, 1);
        var rotation = Quaternion.Lerp(Quaternion.Angles(from.Rotation), Quaternion.Angles(to.Rotation), share);
        return new(Vector3.Lerp(from.Position, to.Position, share), rotation.ToAngles(), Vector3.Lerp(from.Scale, to.Scale, share));
    }

    public Transform Apply(
        Transform transform,
        bool isWorldSpace,
        bool ignorePosition = false,
        bool ignoreRotation = false,
        bool ignoreScale = false
    )
    {
        var rotation = Quaternion.Angles(Rotation);
        if (!ignorePosition && isWorldSpace)
            transform.Position = Position;
        else if (!ignorePosition)
            transform.LocalPosition = Position;
        if (!ignoreRotation && isWorldSpace)
            transform.Rotation = rotation;
        else if (!ignoreRotation)
            transform.LocalRotation = rotation;
        if (!ignoreScale)
            transform.LocalScale = Scale;
        return transform;
    }

    public bool ApproximatelyEquals(TransformState other, float rotationDotTolerance) =>
        (Position - other.Position).IsZero()
        && (Scale - other.Scale).IsZero()
        && MathF.Abs(Quaternion.Dot(Quaternion.Angles(Rotation), Quaternion.Angles(other.Rotation))) >= rotationDotTolerance;
}
