namespace Art.Cast;

/// A key pose, its time in seconds, and its pace.
public sealed record PoseKey(float Time, KeyPose Pose, Pace Pace = Pace.Flow);

/// Key poses over time. They are solved once for each build, and then only blended. The last key of a loop must be its first pose.
public sealed class PoseMotion(bool loops, params PoseKey[] keys) : IMotion
{
    /// Metres a second. A slower foot only shifts its weight and takes no step.
    private const float SlowestStep = 0.3f;

    public bool Loops => loops;
    public IReadOnlyList<PoseKey> Keys => keys;
    public float Length => keys[^1].Time;

    /// Metres that one cycle of steps covers on the standard build, at the speed with which the feet on the ground move back. 0 without
    /// steps.
    public float Stride
    {
        get
        {
            var way = 0f;
            var seconds = 0f;
            for (var i = 1; i < keys.Length; i++)
                foreach (
                    var (before, after) in ((Leg, Leg)[])
                        [(keys[i - 1].Pose.RightLeg, keys[i].Pose.RightLeg), (keys[i - 1].Pose.LeftLeg, keys[i].Pose.LeftLeg)]
                )
                {
                    if (!before.Planted || !after.Planted)
                        continue;
                    way += Vector3.Distance(before.Foot, after.Foot);
                    seconds += keys[i].Time - keys[i - 1].Time;
                }
            return loops && seconds > 0 && way / seconds > SlowestStep ? way / seconds * Length : 0;
        }
    }

    /// The times at which a foot comes down.
    public IEnumerable<float> Steps =>
        Stride <= 0
            ? []
            : Enumerable
                .Range(0, keys.Length - 1)
                .Where(i =>
                {
                    var now = keys[i].Pose;
                    var before = keys[i == 0 ? ^2 : i - 1].Pose;
                    return now.RightLeg.Planted && !before.RightLeg.Planted || now.LeftLeg.Planted && !before.LeftLeg.Planted;
                })
                .Select(i => keys[i].Time);

    public ISkeletonMotion Fit(Skeleton skeleton) =>
        skeleton is BodySkeleton body
            ? new FittedMotion(this, body)
            : throw new ArgumentException("Key poses need a body of the cast.", nameof(skeleton));
}
