namespace Art.Cast;

/// Bends two bones so that they reach a goal. Bones and goal make a triangle, and a hint gives the direction of its corner.
public static class LimbSolver
{
    public static void Bend(
        PosedBody body,
        Posture posture,
        Joints joints,
        Bone upper,
        Bone lower,
        Bone end,
        Vector3 goal,
        Vector3 hint,
        Vector3 restHint
    )
    {
        var root = body.Joint(upper);
        var a = joints.Length(upper, lower);
        var b = joints.Length(lower, end);
        var line = goal - root;
        var distance = Math.Clamp(line.Length(), MathF.Abs(a - b) + 0.01f, (a + b) * 0.999f);
        var along = Vector3.Normalize(line);
        var aside = hint - along * Vector3.Dot(hint, along);
        aside = aside.LengthSquared() > 1e-6f ? Vector3.Normalize(aside) : Vector3.UnitY;

        var cos = (a * a + distance * distance - b * b) / (2 * a * distance);
        var corner = root + (along * cos + aside * MathF.Sqrt(MathF.Max(0, 1 - cos * cos))) * a;
        var tip = root + along * distance;
        var hinge = Vector3.Cross(along, aside);

        var restUpper = Vector3.Normalize(joints[lower] - joints[upper]);
        var restLower = Vector3.Normalize(joints[end] - joints[lower]);
        var restHinge = Vector3.Cross(restUpper, restHint);
        Face(body, posture, upper, Between(restUpper, restHinge, Vector3.Normalize(corner - root), hinge));
        Face(body, posture, lower, Between(restLower, restHinge, Vector3.Normalize(tip - corner), hinge));
    }

    /// Sets a bone's rotation in world space.
    public static void Face(PosedBody body, Posture posture, Bone bone, Quaternion turn) =>
        Set(body, posture, bone, Quaternion.Normalize(Quaternion.Conjugate(body.TurnOf(bone.Parent())) * turn));

    public static void Set(PosedBody body, Posture posture, Bone bone, Quaternion turn)
    {
        posture.Turns[(int)bone] = turn;
        body.Follow(bone, turn);
    }

    /// The rotation from one pair of directions to another. The first direction of each pair is matched exactly.
    public static Quaternion Between(Vector3 restAlong, Vector3 restAside, Vector3 along, Vector3 aside) =>
        Quaternion.Normalize(Frame(along, aside) * Quaternion.Conjugate(Frame(restAlong, restAside)));

    private static Quaternion Frame(Vector3 along, Vector3 aside)
    {
        var third = Vector3.Normalize(Vector3.Cross(along, aside));
        var second = Vector3.Cross(third, along);
        return Quaternion.CreateFromRotationMatrix(
            new Matrix4x4(along.X, along.Y, along.Z, 0, second.X, second.Y, second.Z, 0, third.X, third.Y, third.Z, 0, 0, 0, 0, 1)
        );
    }
}
