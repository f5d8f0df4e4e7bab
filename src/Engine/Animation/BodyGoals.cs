using System.Runtime.CompilerServices;

namespace Engine.Animation;

/// Bends a pose so that hands, feet and head reach their goals.
internal sealed class BodyGoals
{
    /// The most degrees that the head turns away from the clip's direction.
    private const float FurthestLook = 80;

    /// The neck's share of the head's turn.
    private const float NeckShare = 0.4f;
    private const float StretchedLimb = 0.999f;

    private static readonly (HumanBone Upper, HumanBone Lower, HumanBone End)[] Bones =
    [
        (HumanBone.LeftUpperArm, HumanBone.LeftLowerArm, HumanBone.LeftHand),
        (HumanBone.RightUpperArm, HumanBone.RightLowerArm, HumanBone.RightHand),
        (HumanBone.LeftUpperLeg, HumanBone.LeftLowerLeg, HumanBone.LeftFoot),
        (HumanBone.RightUpperLeg, HumanBone.RightLowerLeg, HumanBone.RightFoot),
    ];

    private Limbs _limbs;
    private LookGoal _look;

    public ref LimbGoal Limb(Limb limb) => ref _limbs[(int)limb];

    public ref LookGoal Look => ref _look;

    public bool Pull
    {
        get
        {
            foreach (var limb in (ReadOnlySpan<LimbGoal>)_limbs)
                if (limb.PositionWeight > 0 || limb.RotationWeight > 0)
                    return true;
            return _look.Weight > 0;
        }
    }

    /// Bends a pose towards the goals. `space` is the first bone's parent.
    public void Apply(Pose pose, Skeleton skeleton, Transform space)
    {
        if (_look.Weight > 0)
            TurnHead(pose, skeleton, space.ToLocal(_look.Point));
        for (var i = 0; i < Bones.Length; i++)
        {
            ref var goal = ref _limbs[i];
            if (goal.PositionWeight <= 0 && goal.RotationWeight <= 0)
                continue;
            var bones = (skeleton.Find(Bones[i].Upper), skeleton.Find(Bones[i].Lower), skeleton.Find(Bones[i].End));
            if (bones.Item1 < 0 || bones.Item2 < 0 || bones.Item3 < 0)
                continue;
            var target = new Place(space.ToLocal(goal.Place.Position), Quaternion.Conjugate(space.Rotation) * goal.Place.Rotation);
            Reach(pose, skeleton, bones, target, goal, isFoot: i >= (int)Animation.Limb.LeftFoot);
        }
    }

    /// Moves a limb to its goal. The two bones and the goal make a triangle, whose corner stays on the side where the clip has it.
    private static void Reach(Pose pose, Skeleton skeleton, (int Upper, int Lower, int End) bones, Place target, LimbGoal goal, bool isFoot)
    {
        var upper = PlaceOf(pose, skeleton, bones.Upper);
        var lower = PlaceOf(pose, skeleton, bones.Lower);
        var end = PlaceOf(pose, skeleton, bones.End);
        var over = skeleton.BoneSpan[bones.Upper].Parent;
        var parent = over < 0 ? Quaternion.Identity : PlaceOf(pose, skeleton, over).Rotation;

        if (goal.PositionWeight > 0)
        {
            var point = Vector3.Blend(end.Position, target.Position, goal.PositionWeight);
            var first = Vector3.Distance(upper.Position, lower.Position);
            var second = Vector3.Distance(lower.Position, end.Position);
            var line = point - upper.Position;
            var distance = Math.Clamp(line.Length(), MathF.Abs(first - second) + 0.001f, (first + second) * StretchedLimb);
            var along = line.Normalized;
            var swing = Quaternion.Between(end.Position - upper.Position, line);
            var bend = (swing * (lower.Position - upper.Position)).Without(along);
            // A straight limb has no such side: knees then bend to the front, elbows to the back.
            if (bend.Length() < 0.01f)
                bend = (isFoot ? Vector3.Forward : -Vector3.Forward).Without(along);

            var cos = Math.Clamp((first * first + distance * distance - second * second) / (2 * first * distance), -1, 1);
            var corner = upper.Position + (along * cos + bend.Normalized * MathF.Sqrt(1 - cos * cos)) * first;
            var tip = upper.Position + along * distance;

            var upperTurn = Quaternion.Between(swing * (lower.Position - upper.Position), corner - upper.Position) * swing;
            var lowerTurn = Quaternion.Between(upperTurn * (end.Position - lower.Position), tip - corner) * upperTurn;
            upper = new(upper.Position, Quaternion.Normalize(upperTurn * upper.Rotation));
            lower = new(corner, Quaternion.Normalize(lowerTurn * lower.Rotation));
            pose.Turns[bones.Upper] = Quaternion.Conjugate(parent) * upper.Rotation;
            pose.Turns[bones.Lower] = Quaternion.Conjugate(upper.Rotation) * lower.Rotation;
            // A foot keeps its rotation, so that soles stay flat. A hand turns with its arm.
            if (isFoot)
                pose.Turns[bones.End] = Quaternion.Conjugate(lower.Rotation) * end.Rotation;
        }

        if (goal.RotationWeight <= 0)
            return;
        var turn = Quaternion.Slerp(lower.Rotation * pose.Turns[bones.End], target.Rotation, goal.RotationWeight.Clamped01);
        pose.Turns[bones.End] = Quaternion.Normalize(Quaternion.Conjugate(lower.Rotation) * turn);
    }

    private void TurnHead(Pose pose, Skeleton skeleton, Vector3 point)
    {
        var head = skeleton.Find(HumanBone.Head);
        if (head < 0)
            return;
        var place = PlaceOf(pose, skeleton, head);
        var ahead = place.Rotation * (Quaternion.Conjugate(PlaceOf(skeleton.Rest, skeleton, head).Rotation) * Vector3.Forward);
        var turn = Quaternion.TurnTowards(Quaternion.Identity, Quaternion.Between(ahead, point - place.Position), FurthestLook);

        var neck = skeleton.Find(HumanBone.Neck);
        var share = _look.Weight.Clamped01;
        if (neck >= 0)
        {
            Turn(pose, skeleton, neck, Quaternion.Slerp(Quaternion.Identity, turn, share * NeckShare));
            share *= 1 - NeckShare;
        }
        Turn(pose, skeleton, head, Quaternion.Slerp(Quaternion.Identity, turn, share));
    }

    /// Turns a bone around axes of the whole figure.
    private static void Turn(Pose pose, Skeleton skeleton, int bone, Quaternion by)
    {
        var turn = by * PlaceOf(pose, skeleton, bone).Rotation;
        var parent = skeleton.BoneSpan[bone].Parent;
        pose.Turns[bone] = parent < 0 ? turn : Quaternion.Normalize(Quaternion.Conjugate(PlaceOf(pose, skeleton, parent).Rotation) * turn);
    }

    private static Place PlaceOf(Pose pose, Skeleton skeleton, int bone)
    {
        var place = new Place(pose.Positions[bone], pose.Turns[bone]);
        for (var at = skeleton.BoneSpan[bone].Parent; at >= 0; at = skeleton.BoneSpan[at].Parent)
            place = new(pose.Positions[at] + pose.Turns[at] * place.Position, pose.Turns[at] * place.Rotation);
        return place;
    }

    [InlineArray(4)]
    private struct Limbs
    {
        private LimbGoal _first;
    }
}
