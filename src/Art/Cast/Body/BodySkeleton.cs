using System.Collections.Concurrent;

namespace Art.Cast;

/// The bones of one build, for the engine to move. All bodies of a build share them, and with them the prepared poses.
public sealed class BodySkeleton : Skeleton
{
    private static readonly ConcurrentDictionary<Build, BodySkeleton> Known = [];

    private readonly bool _isHuman;

    private BodySkeleton(Joints joints, Func<Bone, Bone>? parent = null)
        : base([.. Enum.GetValues<Bone>().Select(bone => Describe(joints, bone, parent ?? Art.Cast.Bones.Parent))])
    {
        Joints = joints;
        _isHuman = parent is null;
        ScratchBody = new(joints);
        ScratchPosture = new();
    }

    public static BodySkeleton Of(Build build) => Known.GetOrAdd(build, static build => new(new(build)));

    /// Makes the skeleton of another kind of body: the same bones, with other parents. Only the right-hand ones are listed; the left ones
    /// follow from them.
    internal static BodySkeleton Of(params ReadOnlySpan<(Bone Bone, Bone Parent, Vector3 At)> bones)
    {
        var parents = new Dictionary<Bone, Bone>();
        var places = new List<(Bone, Vector3)>();
        foreach (var (bone, parent, at) in bones)
        {
            places.Add((bone, at));
            parents[bone] = parent;
            if (bone >= Bone.RightShoulder)
                parents[bone + 1] = parent.On(Side.Left);
        }
        return new(new(places), bone => parents.GetValueOrDefault(bone));
    }

    public Joints Joints { get; }

    /// Buffers for working on one pose at a time.
    internal PosedBody ScratchBody { get; }
    internal Posture ScratchPosture { get; }

    /// Poses bones as a clip does at a time. For portraits and tools, which have no animator.
    public void Strike(AnimationClip clip, float time, IReadOnlyList<Transform> bones)
    {
        var pose = new Pose(Bones.Count);
        for (var i = 0; i < Bones.Count; i++)
        {
            pose.Positions[i] = Bones[i].Rest.Position;
            pose.Turns[i] = Bones[i].Rest.Rotation;
        }
        clip.Motion!.Fit(this).Write(pose, time);
        Finish(pose);
        for (var i = 0; i < Bones.Count; i++)
            bones[i].LocalPlace = new(pose.Positions[i], pose.Turns[i]);
    }

    protected override void Finish(Pose pose)
    {
        if (!_isHuman)
            return;
        var turns = pose.Turns;
        foreach (var (helper, follows, share) in Art.Cast.Bones.Halfway)
            turns[(int)helper] = Quaternion.Slerp(Quaternion.Identity, turns[(int)follows], share);
        for (var side = Side.Right; side <= Side.Left; side++)
            turns[(int)Bone.RightWrist.On(side)] = PosedBody.RollOf(turns[(int)Bone.RightHand.On(side)], side);
    }

    private static SkeletonBone Describe(Joints joints, Bone bone, Func<Bone, Bone> parent)
    {
        if (bone == Bone.Hips)
            return new(bone.ToString(), -1, Place.At(joints[bone]));
        return new(bone.ToString(), (int)parent(bone), Place.At(joints[bone] - joints[parent(bone)]));
    }
}
