using Newtonsoft.Json.Linq;

namespace Art.Cast;

/// Applies the entries of a note to a pose.
internal static class PoseWriter
{
    /// The pose with one part changed: the trunk is turned further, limbs are set to the noted goal.
    public static KeyPose Wear(KeyPose pose, string part, JToken value)
    {
        switch (part)
        {
            case "hips":
                return pose with { Hips = pose.Hips + Vector(value) };
            case "body":
                return pose with { Body = pose.Body + Turn(value) };
            case "pelvis":
                return pose with { Pelvis = pose.Pelvis + Turn(value) };
            case "spine":
                return pose with { Spine = pose.Spine + Turn(value) };
            case "head":
                return pose with { Head = pose.Head + Turn(value) };
            default:
                return Change(pose, part, value);
        }
    }

    public static KeyPose Change(KeyPose pose, string part, JToken value)
    {
        switch (part)
        {
            case "hips":
                return pose with { Hips = Vector(value) };
            case "body":
                return pose with { Body = Turn(value) };
            case "roll":
                return pose with { Roll = (float)value };
            case "pelvis":
                return pose with { Pelvis = Turn(value) };
            case "spine":
                return pose with { Spine = Turn(value) };
            case "head":
                return pose with { Head = Turn(value) };
        }
        if (part.StartsWith("right", StringComparison.Ordinal))
            return Right(pose, Lower(part[5..]), value);
        if (part.StartsWith("left", StringComparison.Ordinal))
            return Left(pose, Lower(part[4..]), value);
        var one = part switch
        {
            "feet" => "foot",
            _ => part.TrimEnd('s'),
        };
        return Left(Right(pose, one, value), one, value);

        static string Lower(string name) => char.ToLowerInvariant(name[0]) + name[1..];
    }

    private static KeyPose Right(KeyPose pose, string part, JToken value) =>
        IsLeg(part)
            ? pose with
            {
                RightLeg = Change(pose.RightLeg, part, value),
            }
            : pose with
            {
                RightArm = Change(pose.RightArm, part, value),
            };

    private static KeyPose Left(KeyPose pose, string part, JToken value) =>
        IsLeg(part) ? pose with { LeftLeg = Change(pose.LeftLeg, part, value) } : pose with { LeftArm = Change(pose.LeftArm, part, value) };

    private static bool IsLeg(string part) => part is "foot" or "leg" or "knee" or "heading" or "heel" or "point";

    private static Arm Change(Arm arm, string part, JToken value) =>
        part switch
        {
            "hand" => Vector(value) is var at ? arm with { Out = at.X, Up = at.Y, Forward = at.Z } : arm,
            "elbow" => arm with { Elbow = Vector(value) },
            "palm" => arm with { Palm = Vector(value), Thumb = default },
            "fingers" or "finger" => arm with { Fingers = Vector(value) },
            "thumb" => arm with { Thumb = Vector(value) },
            "grip" => arm with { Grip = Grip.Named((string)value!) },
            "shrug" => arm with { Shrug = (float)value },
            "push" => arm with { Push = (float)value },
            _ => throw new FormatException($"'{part}' is no part of a pose."),
        };

    /// A leg with one part changed. Its foot is either on the ground (outwards, ahead) or free (outwards, up, ahead).
    private static Leg Change(Leg leg, string part, JToken value)
    {
        if (part == "foot")
        {
            var at = Numbers(value, 2, 4);
            return Leg.Stand(
                at[0],
                at[1],
                at.Length > 2 ? at[2]
                    : leg.Planted ? leg.Outwards
                    : 10,
                at.Length > 3 ? at[3] : 0
            );
        }
        if (part == "leg")
        {
            var at = Numbers(value, 3, 4);
            return Leg.Free(
                at[0],
                at[1],
                at[2],
                at.Length > 3 ? at[3]
                    : leg.Planted ? 35
                    : leg.Point
            ) with
            {
                Outwards = leg.Planted ? 8 : leg.Outwards,
            };
        }
        return part switch
        {
            "knee" => leg with { Knee = Vector(value) },
            "heading" => leg with { Outwards = (float)value },
            _ => leg with { Point = (float)value },
        };
    }

    private static Vector3 Vector(JToken value) => Numbers(value, 3, 3) is var at ? new(at[0], at[1], at[2]) : default;

    /// Reads a rotation: to the right, forwards, leaning to the right.
    private static Turn Turn(JToken value) =>
        Numbers(value, 1, 3) is var at ? new(at[0], at.Length > 1 ? at[1] : 0, at.Length > 2 ? at[2] : 0) : default;

    private static float[] Numbers(JToken value, int least, int most)
    {
        var numbers = value is JArray list ? list.Select(item => (float)item).ToArray() : [(float)value];
        if (numbers.Length < least || numbers.Length > most)
            throw new FormatException($"{value} has {numbers.Length} numbers; {least} to {most} are expected.");
        return numbers;
    }
}
