namespace Art.Cast;

/// A motion, fitted to one build.
internal sealed class FittedMotion : ISkeletonMotion
{
    /// Metres. A foot that moves less than this between two keys isn't lifted.
    private const float SameSpot = 0.06f;

    /// A share of the hips' height at rest. Only with lower hips may a foot go into the ground.
    private const float LowHips = 0.85f;

    /// Metres that a foot is lifted for each metre of a step.
    private const float StepHeight = 0.22f;

    /// Ranges of bones with neighbouring numbers, and the seconds by which they are later than the hips, because a body never moves all at
    /// once.
    private static readonly (int First, int End, float Lag)[] Parts =
    [
        ((int)Bone.Hips, (int)Bone.Spine, 0),
        ((int)Bone.Spine, (int)Bone.Chest, 0.006f),
        ((int)Bone.Chest, (int)Bone.UpperChest, 0.012f),
        ((int)Bone.UpperChest, (int)Bone.Neck, 0.018f),
        ((int)Bone.Neck, (int)Bone.RightShoulder, 0.026f),
        ((int)Bone.RightShoulder, (int)Bone.RightLowerArm, 0.020f),
        ((int)Bone.RightLowerArm, (int)Bone.RightHand, 0.030f),
        ((int)Bone.RightHand, (int)Bone.RightUpperLeg, 0.042f),
        ((int)Bone.RightUpperLeg, (int)Bones.FirstHelper, 0),
    ];

    private readonly PoseMotion _motion;
    private readonly BodySkeleton _skeleton;
    private readonly Posture[] _postures;

    public FittedMotion(PoseMotion motion, BodySkeleton skeleton)
    {
        _motion = motion;
        _skeleton = skeleton;
        _postures = [.. motion.Keys.Select(key => PoseSolver.Solve(key.Pose, skeleton.Joints))];
        Stride = motion.Stride * skeleton.Joints.LegScale;
    }

    public float Stride { get; }

    public void Write(Pose pose, float time)
    {
        var result = _skeleton.ScratchPosture;
        var now = Find(time);
        result.Hips = BlendHips(now);
        foreach (var (first, end, lag) in Parts)
            BlendTurns(lag == 0 ? now : Find(time - lag), result.Turns, first, end);
        KeepFeet(result, now);
        pose.Positions[0] = result.Hips;
        result.Turns.AsSpan(0, (int)Bones.FirstHelper).CopyTo(pose.Turns);
    }

    private readonly record struct Span(int From, int To, float Share, bool Flows);

    private Span Find(float time)
    {
        var keys = _motion.Keys;
        time = _motion.Loops ? (time % _motion.Length + _motion.Length) % _motion.Length : Math.Clamp(time, keys[0].Time, keys[^1].Time);
        var to = 1;
        while (to < keys.Count - 1 && keys[to].Time < time)
            to++;
        if (keys.Count == 1)
            return new(0, 0, 0, false);
        return new(
            to - 1,
            to,
            keys[to].Pace.Apply((time - keys[to - 1].Time) / (keys[to].Time - keys[to - 1].Time)),
            keys[to].Pace == Pace.Flow
        );
    }

    private void BlendTurns(Span span, Quaternion[] into, int first, int end)
    {
        var from = _postures[span.From].Turns;
        var to = _postures[span.To].Turns;
        if (!span.Flows)
        {
            for (var bone = first; bone < end; bone++)
                into[bone] = Quaternion.Slerp(from[bone], to[bone], span.Share);
            return;
        }
        var earlier = Neighbour(span.From, -1).Turns;
        var later = Neighbour(span.To, 1).Turns;
        var (atA, atB, fromA, fromB) = Weights(span.Share);
        for (var bone = first; bone < end; bone++)
        {
            var a = from[bone];
            var b = Near(a, to[bone]);
            var before = Near(a, earlier[bone]);
            var after = Near(b, later[bone]);
            into[bone] = Quaternion.Normalize(a * atA + b * atB + (b - before) * (0.5f * fromA) + (after - a) * (0.5f * fromB));
        }

        static Quaternion Near(Quaternion to, Quaternion turn) => Quaternion.Dot(to, turn) < 0 ? -turn : turn;
    }

    private Vector3 BlendHips(Span span)
    {
        var a = _postures[span.From].Hips;
        var b = _postures[span.To].Hips;
        if (!span.Flows)
            return Vector3.Lerp(a, b, span.Share);
        var before = Neighbour(span.From, -1).Hips;
        var after = Neighbour(span.To, 1).Hips;
        var (atA, atB, fromA, fromB) = Weights(span.Share);
        return a * atA + b * atB + (b - before) * (0.5f * fromA) + (after - a) * (0.5f * fromB);
    }

    /// The weights of a curve between two points with given slopes at both.
    private static (float A, float B, float FromA, float FromB) Weights(float t)
    {
        var t2 = t * t;
        var t3 = t * t * t;
        return (2 * t3 - 3 * t2 + 1, -2 * t3 + 3 * t2, t3 - 2 * t2 + t, t3 - t2);
    }

    private Posture Neighbour(int key, int step)
    {
        var next = key + step;
        if (next >= 0 && next < _postures.Length)
            return _postures[next];
        return _motion.Loops ? _postures[next < 0 ? ^2 : 1] : _postures[key];
    }

    /// Keeps feet on the ground between two keys where they stand in both. In a loop the ground moves below them; otherwise they take a
    /// step.
    private void KeepFeet(Posture posture, Span span)
    {
        var body = _skeleton.ScratchBody;
        var isPosed = false;
        for (var side = Side.Right; side <= Side.Left; side++)
        {
            if (_postures[span.From].Planted[(int)side] is not { } before || _postures[span.To].Planted[(int)side] is not { } after)
            {
                if (posture.Hips.Y > LowHips * _skeleton.Joints[Bone.Hips].Y)
                    continue;
                if (!isPosed)
                    body.ApplyLegs(posture);
                isPosed = true;
                LiftFoot(posture, side);
                continue;
            }
            if (!isPosed)
                body.ApplyLegs(posture);
            isPosed = true;
            var way = Vector3.Distance(before.Position, after.Position);
            var ankle = Vector3.Lerp(before.Position, after.Position, span.Share);
            if (!_motion.Loops && way > SameSpot)
                ankle.Y += StepHeight * way * MathF.Sin(Math.Clamp(span.Share, 0, 1) * MathF.PI);

            BendLeg(posture, side, ankle);
            LimbSolver.Face(body, posture, Bone.RightFoot.On(side), Quaternion.Slerp(before.Rotation, after.Rotation, span.Share));
        }
    }

    /// Keeps a foot above the ground between two poses close to it.
    private void LiftFoot(Posture posture, Side side)
    {
        var foot = Bone.RightFoot.On(side);
        var ankle = _skeleton.ScratchBody.Joint(foot);
        var lowest = PoseSolver.LowestAnkle * _skeleton.Joints.Scale;
        if (ankle.Y >= lowest || posture.Hips.Y < PoseSolver.LowestHips * _skeleton.Joints.Scale)
            return;
        var sole = _skeleton.ScratchBody.TurnOf(foot);
        BendLeg(posture, side, ankle with { Y = lowest });
        LimbSolver.Face(_skeleton.ScratchBody, posture, foot, sole);
    }

    private void BendLeg(Posture posture, Side side, Vector3 ankle)
    {
        var body = _skeleton.ScratchBody;
        var upper = Bone.RightUpperLeg.On(side);
        var lower = Bone.RightLowerLeg.On(side);
        var foot = Bone.RightFoot.On(side);
        var hint = body.Joint(lower) - (body.Joint(upper) + body.Joint(foot)) / 2 + Vector3.UnitZ * 0.01f;
        LimbSolver.Bend(body, posture, _skeleton.Joints, upper, lower, foot, ankle, hint, Vector3.UnitZ);
    }
}
