namespace Engine.Animation;

/// The clips of a graph, from one source and for one skeleton. Each is looked up when first played.
internal sealed class BoundClips(GraphPlan plan, ClipSource? source, Skeleton? skeleton)
{
    private const int KeptEachSecond = 60;

    private readonly Pose?[]?[] _kept = new Pose?[plan.ClipCount][];
    private readonly bool[] _isKnown = new bool[plan.ClipCount];
    private readonly AnimationClip?[] _clips = new AnimationClip?[plan.ClipCount];
    private readonly ISkeletonMotion?[] _motions = new ISkeletonMotion?[plan.ClipCount];

    public AnimationClip? Clip(int clip)
    {
        if (clip < 0)
            return null;
        if (!_isKnown[clip])
            Find(clip);
        return _clips[clip];
    }

    public ISkeletonMotion? Motion(int clip) => Clip(clip) is null ? null : _motions[clip];

    /// The pose of a loop at about this time. It is worked out once and shared by a whole crowd. Null for clips that don't loop.
    public Pose? KeptPose(int clip, float time)
    {
        if (skeleton is null || Clip(clip) is not { Loops: true, Length: > 0 and var length })
            return null;
        var poses = _kept[clip] ??= new Pose?[(int)MathF.Ceiling(length * KeptEachSecond)];
        var index = (int)(time / length * poses.Length + 0.5f) % poses.Length;
        if (poses[index] is { } known)
            return known;
        var pose = poses[index] = new(skeleton.Bones.Count);
        pose.Take(skeleton.Rest);
        _motions[clip]!.Write(pose, index * length / poses.Length);
        return pose;
    }

    private void Find(int clip)
    {
        _isKnown[clip] = true;
        foreach (var name in plan.ClipNames(clip))
        {
            _clips[clip] = source is null ? Current.Assets.Find<AnimationClip>(name) : source.Find(name);
            if (_clips[clip] is not null)
                break;
        }
        if (_clips[clip] is { } found)
            _motions[clip] = skeleton?.MotionOf(found);
    }
}
