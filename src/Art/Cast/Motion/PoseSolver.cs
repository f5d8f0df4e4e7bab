namespace Art.Cast;

/// Solves a pose for a build: the trunk first, then each limb towards its goal.
public sealed class PoseSolver
{
    /// Metres from heel to ball.
    private const float FootLength = 0.20f;

    /// Metres. A foot may go into the ground only if the hips are below `LowestHips`, as when a figure digs itself in.
    internal const float LowestAnkle = 0.07f;
    internal const float LowestHips = 0.09f;

    private readonly Joints _joints;
    private readonly PosedBody _body;
    private readonly Posture _posture = new();

    private PoseSolver(Joints joints)
    {
        _joints = joints;
        _body = new PosedBody(joints);
    }

    public static Posture Solve(KeyPose pose, Joints joints) => new PoseSolver(joints).Run(pose);

    private Posture Run(KeyPose pose)
    {
        var figure = pose.Body.Rotation * new Turn(-pose.Roll).Rotation;
        _posture.Hips = _joints[Bone.Hips] + pose.Hips * new Vector3(_joints.Scale, _joints.LegScale, _joints.LegScale);
        _posture.Turns[(int)Bone.Hips] = figure * pose.Pelvis.Rotation;
        _body.Apply(_posture);

        Set(Bone.Spine, (pose.Spine * 0.3f).Rotation);
        Set(Bone.Chest, (pose.Spine * 0.35f).Rotation);
        Set(Bone.UpperChest, (pose.Spine * 0.35f).Rotation);
        Set(Bone.Neck, (pose.Head * 0.45f).Rotation);
        Set(Bone.Head, (pose.Head * 0.55f).Rotation);

        ReachWith(Side.Right, pose.RightArm, figure);
        ReachWith(Side.Left, pose.LeftArm, figure);
        StepWith(Side.Right, pose.RightLeg, figure);
        StepWith(Side.Left, pose.LeftLeg, figure);
        return _posture;
    }

    private void ReachWith(Side side, Arm arm, Quaternion figure)
    {
        var shoulder = Bone.RightShoulder.On(side);
        var upper = Bone.RightUpperArm.On(side);
        var lower = Bone.RightLowerArm.On(side);
        var hand = Bone.RightHand.On(side);
        var reach = new Vector3(arm.Out, arm.Up, arm.Forward);

        // The shoulder follows a raised or outstretched arm.
        var raise = Math.Clamp(MathF.Asin(Math.Clamp(arm.Up / Math.Max(reach.Length(), 0.1f), -1, 1)) * 180 / MathF.PI + 40, 0, 130);
        var lift = Turn.Radians(raise * 0.22f + arm.Shrug);
        var forward = Turn.Radians(Math.Clamp(arm.Forward, -0.6f, 1) * 12 + arm.Push);
        var sign = side.Sign();
        Set(
            shoulder,
            Quaternion.CreateFromAxisAngle(Vector3.UnitY, -forward * sign) * Quaternion.CreateFromAxisAngle(Vector3.UnitZ, lift * sign)
        );
        Set(upper, Quaternion.Identity);

        var length = _joints.Length(upper, lower) + _joints.Length(lower, hand);
        var target = _body.Joint(upper) + Aim(reach) * length;
        BendLimb(upper, lower, hand, target, Aim(arm.Elbow), -Vector3.UnitZ);
        TurnHand(side, hand, lower, arm, Aim);
        CloseHand(side, arm.Grip);

        Vector3 Aim(Vector3 direction) => Vector3.Transform(direction.On(side), figure);
    }

    private void TurnHand(Side side, Bone hand, Bone lower, Arm arm, Func<Vector3, Vector3> aim)
    {
        Set(hand, Quaternion.Identity);
        var restFingers = Joints.ArmDirection.On(side);
        var restPalm = -Joints.BackOfHand.On(side);
        var forearm = _body.TurnOf(lower);
        var fingers = arm.Fingers == Vector3.Zero ? Vector3.Transform(restFingers, forearm) : Vector3.Normalize(aim(arm.Fingers));
        if (arm.Thumb != Vector3.Zero)
        {
            SetWorld(hand, LimbSolver.Between(Vector3.UnitZ, restFingers, Vector3.Normalize(aim(arm.Thumb)), fingers));
            return;
        }

        var palm = arm.Palm == Vector3.Zero ? Vector3.Transform(restPalm, forearm) : aim(arm.Palm);
        SetWorld(hand, LimbSolver.Between(restFingers, restPalm, fingers, palm));
    }

    private void CloseHand(Side side, Grip grip)
    {
        for (var finger = 0; finger < 5; finger++)
        {
            var near = (Bone.RightThumb1 + finger * 4).On(side);
            var across = finger == 0 ? ThumbHinge : -Vector3.UnitZ;
            var spread = finger == 0 ? grip.ThumbAcross : (finger - 2.3f) * grip.Spread;
            var aside = finger == 0 ? Joints.ArmDirection : Joints.BackOfHand;
            Set(near, Hinge(aside, spread) * Hinge(across, grip.Near[finger]));
            Set(near + 2, Hinge(across, grip.Far[finger]));
        }

        Quaternion Hinge(Vector3 axis, float degrees)
        {
            var turn = Quaternion.CreateFromAxisAngle(axis, Turn.Radians(degrees));
            return side == Side.Right ? turn : new Quaternion(turn.X, -turn.Y, -turn.Z, turn.W);
        }
    }

    private static readonly Vector3 ThumbHinge = Vector3.Normalize(
        Vector3.Cross(Joints.Standard[Bone.RightThumb2] - Joints.Standard[Bone.RightThumb1], -Vector3.UnitZ - Joints.BackOfHand * 0.4f)
    );

    private void StepWith(Side side, Leg leg, Quaternion figure)
    {
        var upper = Bone.RightUpperLeg.On(side);
        var lower = Bone.RightLowerLeg.On(side);
        var foot = Bone.RightFoot.On(side);
        var toes = Bone.RightToes.On(side);
        Set(upper, Quaternion.Identity);
        var sign = side.Sign();
        var knee = Vector3.Transform(leg.Knee.On(side), leg.Planted ? Quaternion.Identity : figure);

        if (!leg.Planted)
        {
            var length = _joints.Length(upper, lower) + _joints.Length(lower, foot);
            var goal = _body.Joint(upper) + Vector3.Transform(leg.Foot.On(side), figure) * length;
            if (_posture.Hips.Y > LowestHips * _joints.Scale)
                goal.Y = MathF.Max(goal.Y, LowestAnkle * _joints.Scale);
            BendLimb(upper, lower, foot, goal, knee, Vector3.UnitZ);
            Set(foot, new Turn(leg.Outwards * sign, leg.Point).Rotation);
            Set(toes, new Turn(0, leg.Point * 0.25f).Rotation);
            return;
        }

        // A raised heel pivots on the ball of the foot, and the toes stay flat; raised toes pivot on the heel.
        var heading = new Turn(leg.Outwards * sign).Rotation;
        var sole = heading * new Turn(0, leg.Point).Rotation;
        // Short legs take short steps.
        var ball = leg.Foot.On(side) * new Vector3(_joints.Scale, _joints.Scale, _joints.LegScale) + new Vector3(0, _joints[toes].Y, 0);
        if (leg.Point < 0)
            ball.Y += MathF.Sin(Turn.Radians(-leg.Point)) * FootLength * _joints.Scale * _joints.Build.Feet;
        var ankle = ball + Vector3.Transform(_joints[foot] - _joints[toes], sole);
        _posture.Planted[(int)side] = new(ankle, sole);
        BendLimb(upper, lower, foot, ankle, knee, Vector3.UnitZ);
        SetWorld(foot, sole);
        SetWorld(toes, leg.Point < 0 ? sole : heading);
    }

    private void BendLimb(Bone upper, Bone lower, Bone end, Vector3 goal, Vector3 hint, Vector3 restHint) =>
        LimbSolver.Bend(_body, _posture, _joints, upper, lower, end, goal, hint, restHint);

    private void Set(Bone bone, Quaternion turn) => LimbSolver.Set(_body, _posture, bone, turn);

    private void SetWorld(Bone bone, Quaternion turn) => LimbSolver.Face(_body, _posture, bone, turn);
}
