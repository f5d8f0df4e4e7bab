namespace Engine.Animation;

/// The clips of a graph as one source names them, for one skeleton. Looked up when first played.
internal sealed class BoundClips(GraphPlan plan, ClipSource? source, Skeleton? skeleton)
{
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
