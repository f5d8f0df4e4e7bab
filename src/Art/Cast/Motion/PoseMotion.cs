namespace Art.Cast;

/// A key pose, when it is reached in seconds, and how.
public readonly record struct PoseKey(float Time, KeyPose Pose, Pace Pace = Pace.Flow);

/// Key poses in time. Solved once for each build, then only blended. The last key of a loop is its first pose.
public sealed class PoseMotion(bool loops, params PoseKey[] keys) : IMotion
{
    public bool Loops => loops;
    public IReadOnlyList<PoseKey> Keys => keys;
    public float Length => keys[^1].Time;

    public ISkeletonMotion Fit(Skeleton skeleton) => skeleton is BodySkeleton body
        ? new FittedMotion(this, body)
        : throw new ArgumentException("Key poses need a body of the cast.", nameof(skeleton));
}
