namespace Art.Cast;

public static class HandCage
{
    private readonly record struct Finger(Bone First, int TopNear, int TopFar, int PalmFar, int PalmNear, float Thickness, float Length);

    /// The fingers, from the thumb's side outwards; the numbers are the points of the knuckle ring that each grows from.
    private static readonly Finger[] Fingers =
    [
        new(Bone.RightIndex1, 6, 7, 8, 9, 0.0098f, 0.082f),
        new(Bone.RightMiddle1, 5, 6, 9, 0, 0.0102f, 0.089f),
        new(Bone.RightRing1, 4, 5, 0, 1, 0.0098f, 0.082f),
        new(Bone.RightLittle1, 3, 4, 1, 2, 0.0085f, 0.065f),
    ];

    /// The place of each point of a palm ring between the little finger's edge (-1) and the thumb's (1).
    private static readonly float[] Across = [0, -0.52f, -1, -1, -0.52f, 0, 0.52f, 1, 1, 0.52f];

    public static void Add(Cage cage, Joints joints, Side side, int[] wrist)
    {
        var flip = side == Side.Left;
        var scale = joints.Scale * joints.Build.Hands;
        var origin = joints[Bone.RightHand];
        SkinWeights hand = Bone.RightHand.On(side);

        int[] heel = PalmRing(0.020f, 0.033f, 0.0150f, 0.001f, SkinWeights.Mix(Bone.RightHand, Bone.RightWrist, 0.15f));
        int[] middle = PalmRing(0.056f, 0.041f, 0.0150f, 0.002f, Bone.RightHand);
        int[] knuckles = PalmRing(0.091f, 0.0415f, 0.0125f, 0.003f, Bone.RightHand);

        // The face between heel and middle stays open, because the thumb grows out of the side there.
        cage.AddTube(BodyPart.Hand, [wrist, heel], flip: flip);
        cage.AddTube(
            BodyPart.Hand,
            [
                [.. heel[8..], .. heel[..8]],
                [.. middle[8..], .. middle[..8]],
            ],
            closed: false,
            flip: flip
        );
        cage.AddTube(BodyPart.Hand, [middle, knuckles], flip: flip);
        AddThumb([heel[7], heel[8], middle[8], middle[7]]);
        foreach (var finger in Fingers)
            AddFinger(finger);

        int[] PalmRing(float along, float width, float thickness, float arch, SkinWeights weights) =>
            cage.AddRing(
                Enumerable
                    .Range(0, 10)
                    .Select(i =>
                    {
                        var back = i is >= 3 and <= 7;
                        var edge = Across[i] * Across[i];
                        return Point(along - 0.004f * edge, Across[i] * width, (back ? thickness : -thickness) + (1 - edge) * arch);
                    }),
                weights.On(side)
            );

        void AddFinger(Finger finger)
        {
            int[] root = [knuckles[finger.TopNear], knuckles[finger.TopFar], knuckles[finger.PalmFar], knuckles[finger.PalmNear]];
            var start = joints[finger.First];
            var rings = new List<int[]> { root };
            ReadOnlySpan<(float Along, float Thick, float Bend)> shape =
            [
                (0.16f, 1.05f, 0),
                (0.46f, 0.97f, 0.5f),
                (0.60f, 0.96f, 1),
                (0.92f, 0.80f, 1),
            ];
            foreach (var (along, thick, bend) in shape)
            {
                var centre = start + Joints.ArmDirection * finger.Length * along * scale;
                rings.Add(
                    Square(
                        centre,
                        Joints.BackOfHand,
                        Vector3.UnitZ,
                        finger.Thickness * thick * scale,
                        SkinWeights.Mix(finger.First, finger.First + 2, bend)
                    )
                );
            }

            cage.AddTube(BodyPart.Hand, rings, flip: flip);
            cage.AddSingle(BodyPart.Hand, flip, 1, 0.02f, rings[^1][0], rings[^1][1], rings[^1][2], rings[^1][3]);
        }

        void AddThumb(int[] root)
        {
            var joint = joints[Bone.RightThumb1];
            var direction = Vector3.Normalize(joints[Bone.RightThumb2] - joint);
            var toWrist = Vector3.Normalize(-Joints.ArmDirection + direction * Vector3.Dot(Joints.ArmDirection, direction));
            var toPalm = Vector3.Cross(direction, toWrist);
            var rings = new List<int[]> { root };
            ReadOnlySpan<(float Along, float Thick, float Bend)> shape =
            [
                (0.022f, 0.0150f, 0),
                (0.046f, 0.0120f, 0.5f),
                (0.062f, 0.0118f, 1),
                (0.082f, 0.0095f, 1),
            ];
            foreach (var (along, thick, bend) in shape)
                rings.Add(
                    Square(
                        joint + direction * along * scale,
                        toWrist,
                        toPalm,
                        thick * scale,
                        SkinWeights.Mix(Bone.RightThumb1, Bone.RightThumb2, bend)
                    )
                );
            cage.AddTube(BodyPart.Hand, rings, flip: flip);
            cage.AddSingle(BodyPart.Hand, flip, 1, 0.02f, rings[^1][0], rings[^1][1], rings[^1][2], rings[^1][3]);
        }

        int[] Square(Vector3 centre, Vector3 up, Vector3 across, float half, SkinWeights weights) =>
            cage.AddRing(
                new[] { up - across, up + across, -up + across, -up - across }.Select(corner => (centre + corner * half).On(side)),
                weights.On(side)
            );

        Vector3 Point(float along, float across, float up) =>
            (origin + (Joints.ArmDirection * along + new Vector3(0, 0, across) + Joints.BackOfHand * up) * scale).On(side);
    }
}
