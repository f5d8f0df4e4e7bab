using static Art.Cast.Regions;

namespace Art.Cast;

/// A courier who travels on spun threads. Seams run from one shoulder over the suit, and two loose thread ends hang from the belt.
public sealed class Zidavo : Costume
{
    public Paint Suit { get; init; } = 0x157A82;
    public Paint Panel { get; init; } = 0x0E4F5C;
    public Paint Trim { get; init; } = 0x0C2F3C;
    public Paint Thread { get; init; } = 0xFFB130;

    private Paint Lit => Thread with { Glow = 0.8f };

    public Zidavo() =>
        Build = new()
        {
            Height = 1.93f,
            Legs = 1.06f,
            Arms = 1.05f,
            Head = 1.05f,
            Neck = 0.94f,
            Shoulders = 0.98f,
            Ribs = 0.91f,
            Waist = 0.90f,
            Hips = 0.91f,
            ArmGirth = 0.88f,
            LegGirth = 0.88f,
            Muscle = 0.9f,
        };

    /// Seams start on the right shoulder and end in a knot.
    private static readonly Vector3[][] Seams =
    [
        [
            new(0.160f, 1.535f, 0.04f),
            new(0.070f, 1.43f, 0.14f),
            new(-0.060f, 1.30f, 0.13f),
            new(-0.130f, 1.15f, 0.08f),
            new(-0.175f, 0.95f, 0.03f),
            new(-0.180f, 0.75f, 0.03f),
            new(-0.165f, 0.50f, 0.01f),
        ],
        [
            new(0.180f, 1.530f, 0.04f),
            new(0.130f, 1.41f, 0.14f),
            new(0.085f, 1.25f, 0.12f),
            new(0.085f, 1.08f, 0.11f),
            new(0.125f, 0.90f, 0.10f),
            new(0.115f, 0.70f, 0.09f),
        ],
        [
            new(0.150f, 1.545f, -0.02f),
            new(0.060f, 1.45f, -0.14f),
            new(-0.070f, 1.30f, -0.13f),
            new(-0.110f, 1.12f, -0.09f),
            new(-0.120f, 0.95f, -0.13f),
            new(-0.130f, 0.70f, -0.09f),
        ],
        [new(0.175f, 1.530f, -0.04f), new(0.140f, 1.38f, -0.13f), new(0.100f, 1.18f, -0.10f), new(0.100f, 1.00f, -0.13f)],
        [
            new(0.078f, 1.765f, 0.020f),
            new(0.060f, 1.850f, -0.010f),
            new(0.000f, 1.885f, -0.030f),
            new(-0.055f, 1.845f, -0.060f),
            new(-0.066f, 1.770f, -0.080f),
        ],
        [new(0.078f, 1.755f, 0.015f), new(0.070f, 1.770f, -0.060f), new(0.020f, 1.770f, -0.110f), new(-0.040f, 1.720f, -0.095f)],
        [new(0.210f, 1.530f, 0.00f), new(0.290f, 1.450f, 0.01f), new(0.390f, 1.36f, 0.01f), new(0.500f, 1.25f, 0.02f)],
    ];

    protected override Wardrobe Cut()
    {
        var suit = new Pattern(Suit);
        suit.Add(BeyondSeam, Panel);
        suit.Add(Sides.BothSides(), Panel);
        suit.Add(
            On(BodyPart.Head)
                .And(spot =>
                    MathF.Max(0.035f + 0.10f * (1.76f - spot.At.Y) - spot.At.Z, spot.At.Y - 1.797f + 0.25f * MathF.Abs(spot.At.X))
                ),
            Trim
        );
        suit.Add(Arm(0.30f), Trim);
        suit.Add(Below(0.36f).And(On(BodyPart.Leg, BodyPart.Foot)), Trim);
        foreach (var seam in Seams)
        {
            var line = SkinLine.Through(seam, 0.0150f, 0.0060f);
            var knot = Ball(HumanBody.StandardSkin.Nearest(seam[^1]).Standard, 0.0105f);
            suit.Add(line.Or(knot).Grow(0.0045f), Trim);
            suit.Add(line.Or(knot), Lit);
        }

        var wearer = new Wardrobe(Build, suit);
        AddVisor(wearer);
        AddCollar(wearer);
        AddShoulderReel(wearer);
        AddBoots(wearer);
        AddBelt(wearer);
        foreach (var side in new[] { Side.Right, Side.Left })
            AddSpool(wearer, side);
        return wearer;
    }

    /// The long seams in front and behind divide the suit: the side towards the left arm is darker.
    private static readonly Region BeyondSeam = spot =>
    {
        if (spot.Part is not (BodyPart.Torso or BodyPart.Arm) || spot.At.Y < 0.97f)
            return 1;
        var seam = spot.At.Z > 0 ? Seams[0] : Seams[2];
        var i = 0;
        while (i < seam.Length - 2 && seam[i + 1].Y > spot.At.Y)
            i++;
        var down = (seam[i].Y - spot.At.Y) / (seam[i].Y - seam[i + 1].Y);
        return spot.At.X - float.Lerp(seam[i].X, seam[i + 1].X, down);
    };

    /// A dark panel down both flanks and the outside of the legs.
    private static readonly Region Sides = spot =>
        spot.Part is BodyPart.Torso or BodyPart.Leg
            ? MathF.Max(
                MathF.Abs(spot.At.Z + 0.005f) - 0.034f - 0.022f * MathF.Sin(spot.At.Y * 9),
                MathF.Max(0.10f - spot.At.X, spot.At.Y - 1.42f)
            )
            : 1;

    /// One band for both eyes. It unwinds from a small reel at the right temple and thins out towards the left.
    private void AddVisor(Wardrobe wearer)
    {
        var glass = new Pattern(Paint.Light(0xFFB93C, 0.75f)).Add(Above(1.758f), Paint.Light(0xFFE9B4, 0.95f), 0.004f);
        HeadKit.AddVisor(wearer, glass, 1.757f, 84, -80, place => 0.0270f - 0.0205f * place, clearance: 0.005f);
        wearer.Add(
            Lathe.Turn(
                new Vector3(0.083f, 1.759f, 0.012f),
                new Vector3(1, 0.05f, 0.15f),
                [(0.030f, -0.014f), (0.031f, 0.006f), (0.026f, 0.011f), (0.017f, 0.011f), (0.015f, 0.007f)],
                Bone.Head,
                24
            ),
            Trim,
            Finish.Enamel
        );
        wearer.Add(
            Lathe.Turn(
                new Vector3(0.083f, 1.759f, 0.012f),
                new Vector3(1, 0.05f, 0.15f),
                [(0.016f, 0.004f), (0.014f, 0.010f), (0, 0.013f)],
                Bone.Head,
                24
            ),
            Lit,
            Finish.Enamel
        );
    }

    /// A tall collar hides the mouth and stands off the jaw.
    private void AddCollar(Wardrobe wearer)
    {
        Region collar = spot =>
            spot.Part is BodyPart.Torso or BodyPart.Head
                ? MathF.Max(1.535f + 0.25f * MathF.Abs(spot.At.X) - spot.At.Y, spot.At.Y - 1.700f - 0.15f * (0.1f - spot.At.Z))
                : 1;
        var cloth = new Pattern(Suit).Add(spot => spot.At.Y - 1.5f - 0.15f * (0.1f - spot.At.Z) is var up && up > 0.187f ? -1 : 1, Panel);
        wearer.Add(Garment.Cut(wearer, collar, at => 0.010f + 0.10f * MathF.Max(0, at.Y - 1.54f), cloth, Finish.Cloth, 12));
    }

    /// The reel from which all seams start.
    private void AddShoulderReel(Wardrobe wearer)
    {
        var axis = Vector3.Normalize(new Vector3(0.66f, 0.74f, 0.12f));
        var centre = new Vector3(0.196f, 1.540f, -0.008f);
        var weights = new SkinWeights(Bone.RightArmpit, 0.25f, Bone.RightShoulder, 0.75f);
        wearer.Add(
            Lathe.Turn(
                centre,
                axis,
                [(0.070f, -0.035f), (0.072f, 0.010f), (0.066f, 0.018f), (0.046f, 0.020f), (0.042f, 0.013f)],
                weights,
                32
            ),
            Trim,
            Finish.Enamel
        );
        wearer.Add(
            Lathe.Turn(centre, axis, [(0.044f, 0.010f), (0.038f, 0.018f), (0.018f, 0.022f), (0.0f, 0.023f)], weights, 32),
            Lit,
            Finish.Enamel
        );
    }

    private void AddBoots(Wardrobe wearer)
    {
        var leather = new Pattern(Trim).Add(Below(0.022f), Thread).Add(Above(0.318f), Panel);
        Region boot = spot => spot.Part is BodyPart.Leg or BodyPart.Foot ? spot.At.Y - 0.335f - 0.25f * spot.At.Z : 1;
        wearer.Add(Garment.Cut(wearer, boot, at => at.Y < 0.03f ? 0.010f : 0.008f, leather, Finish.Leather, 3));
    }

    private void AddBelt(Wardrobe wearer)
    {
        wearer.Add(Strap.Along(wearer.Skin, Strap.Waist(1.045f), 0.036f, 0.010f, closed: true), Trim, Finish.Leather);
        wearer.Add(
            Plate.Cut(
                wearer.Skin,
                [new(-0.030f, 1.042f, 0.11f), new(0, 1.070f, 0.11f), new(0.030f, 1.042f, 0.11f), new(0, 1.014f, 0.11f)],
                0.018f
            ),
            Thread,
            Finish.Enamel
        );
        foreach (var (aside, length) in new[] { (-0.105f, 0.82f), (-0.130f, 0.64f) })
        {
            var start = new Vector3(aside, 1.05f, -0.085f);
            Strand.Hang(
                wearer,
                Bone.Hips,
                [start, start + new Vector3(-0.03f, -length * 0.5f, -0.06f), start + new Vector3(-0.05f, -length, -0.08f)],
                place => place > 0.94f ? (0.013f, 0.013f) : (0.0060f, 0.0060f),
                Lit,
                links: 9,
                stiffness: 0.003f,
                drag: 0.02f,
                gravity: 0.6f
            );
        }
    }

    private void AddSpool(Wardrobe wearer, Side side)
    {
        var axis = Joints.ArmDirection.On(side);
        var centre = Joints.Standard[Bone.RightHand.On(side)] - axis * 0.050f;
        var weights = SkinWeights.Mix(Bone.RightLowerArm, Bone.RightWrist, 0.7f).On(side);
        foreach (var end in new[] { -0.024f, 0.024f })
            wearer.Add(
                Lathe.Turn(
                    centre + axis * end,
                    axis,
                    [(0.026f, -0.005f), (0.054f, -0.005f), (0.058f, -0.002f), (0.058f, 0.002f), (0.054f, 0.005f), (0.026f, 0.005f)],
                    weights
                ),
                Trim,
                Finish.Enamel
            );
        var winding = new Pattern(Thread).Add(spot => MathF.Sin(Vector3.Dot(spot.At - centre, axis) * 1100) * 0.002f, 0xD9831C);
        wearer.Add(Lathe.Turn(centre, axis, [(0.045f, -0.022f), (0.048f, 0), (0.045f, 0.022f)], weights), winding, Finish.Leather);
    }
}
