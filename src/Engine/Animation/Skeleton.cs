using System.Runtime.CompilerServices;

namespace Engine.Animation;

/// The bones of one build, parents first. All bodies of that build share the skeleton and the clips that are prepared for it. Bones that
/// something else moves, such as loose cloth, are left out: they are plain children that their component turns in OnLateFrame.
public class Skeleton : Asset
{
    private readonly SkeletonBone[] _bones;
    private readonly Dictionary<string, int> _byName = [];
    private readonly int[] _human = new int[Enum.GetValues<HumanBone>().Length];

    // Skeletons outlive a game, but its clips and plans don't. The weak keys release the prepared data with them.
    private readonly ConditionalWeakTable<AnimationClip, ISkeletonMotion> _motions = [];
    private readonly ConditionalWeakTable<ISkeletonMotion, Pose> _firstPoses = [];
    private readonly ConditionalWeakTable<GraphPlan, List<(ClipSource? Source, BoundClips Clips)>> _bound = [];

    public Skeleton(params ReadOnlySpan<SkeletonBone> bones)
    {
        _bones = bones.ToArray();
        for (var i = 0; i < _bones.Length; i++)
        {
            if (_bones[i].Parent >= i)
                throw new ArgumentException($"The bone '{_bones[i].Name}' stands before its parent.", nameof(bones));
            _byName.Add(_bones[i].Name, i);
        }
        foreach (var bone in Enum.GetValues<HumanBone>())
            _human[(int)bone] = Find(bone.ToString());
        Rest = new(_bones.Length);
        Scratch = new(_bones.Length);
        OtherScratch = new(_bones.Length);
        for (var i = 0; i < _bones.Length; i++)
        {
            Rest.Positions[i] = _bones[i].Rest.Position;
            Rest.Turns[i] = _bones[i].Rest.Rotation;
        }
    }

    public IReadOnlyList<SkeletonBone> Bones => _bones;

    /// The index of a bone, or -1.
    public int Find(string name) => _byName.GetValueOrDefault(name, -1);

    /// The index of a bone, or -1.
    public int Find(HumanBone bone) => _human[(int)bone];

    /// Creates an object for every bone, in order. Animators and skinned renderers use them.
    public Transform[] Build(Transform parent)
    {
        var made = new Transform[_bones.Length];
        for (var i = 0; i < made.Length; i++)
        {
            var bone = _bones[i];
            made[i] = new SceneObject(bone.Name, bone.Parent < 0 ? parent : made[bone.Parent]).Transform;
            made[i].LocalPlace = bone.Rest;
        }
        return made;
    }

    /// Sets helper bones that follow others, such as a twisting wrist. Called after clips and goals. Runs for every body and frame, so
    /// allocate nothing.
    protected internal virtual void Finish(Pose pose) { }

    internal Pose Rest { get; }

    /// Buffers for poses while one body is posed.
    internal Pose Scratch { get; }
    internal Pose OtherScratch { get; }

    internal ReadOnlySpan<SkeletonBone> BoneSpan => _bones;

    /// A clip's movement on this skeleton, worked out when first played.
    internal ISkeletonMotion MotionOf(AnimationClip clip)
    {
        if (_motions.TryGetValue(clip, out var motion))
            return motion;
        motion = clip.Motion?.Fit(this) ?? new CurveMotion(clip, this);
        _motions.Add(clip, motion);
        return motion;
    }

    internal Pose FirstPoseOf(ISkeletonMotion motion)
    {
        if (_firstPoses.TryGetValue(motion, out var pose))
            return pose;
        pose = new(_bones.Length);
        pose.Take(Rest);
        motion.Write(pose, 0);
        _firstPoses.Add(motion, pose);
        return pose;
    }

    internal BoundClips Bind(GraphPlan plan, ClipSource? source)
    {
        var known = _bound.GetOrCreateValue(plan);
        foreach (var (knownSource, knownClips) in known)
            if (knownSource == source)
                return knownClips;
        var clips = new BoundClips(plan, source, this);
        known.Add((source, clips));
        return clips;
    }

    /// The indices of these bones and of all bones below them; of every bone if none are given.
    internal int[] Below(IReadOnlyList<HumanBone> tops)
    {
        var isBelow = new bool[_bones.Length];
        for (var i = 0; i < _bones.Length; i++)
            isBelow[i] = tops.Count == 0 || _bones[i].Parent >= 0 && isBelow[_bones[i].Parent] || tops.Any(top => Find(top) == i);
        return [.. Enumerable.Range(0, _bones.Length).Where(bone => isBelow[bone])];
    }
}
