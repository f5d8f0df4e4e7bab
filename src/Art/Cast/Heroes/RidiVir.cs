using static Art.Cast.Regions;

namespace Art.Cast;

/// A test pilot who hovers. Kite-shaped ceramic plates, ring thrusters at hips and wrists, a lit hexagon between the shoulder blades.
public sealed class RidiVir : Costume
{
    public Paint Shell { get; init; } = 0xF6F3EC;
    public Paint Edge { get; init; } = 0xFF6A55;
    public Paint Suit { get; init; } = 0x3A4260;
    public Paint Dark { get; init; } = 0x20253A;

    public Paint Flame { get; init; } = Paint.Light(0xFFE2B8);
    public Paint Glow { get; init; } = Paint.Light(0xFFB08C);

    public RidiVir() =>
        Build = new()
        {
            Height = 1.84f,
            Shoulders = 0.98f,
            Ribs = 0.95f,
            Waist = 0.90f,
            Hips = 0.94f,
            ArmGirth = 0.90f,
            LegGirth = 0.92f,
            Head = 1.02f,
            Muscle = 0.7f,
            Jaw = 0.92f,
        };

    protected override Wardrobe Cut()
    {
        var suit = new Pattern(Suit);
        suit.Add(On(BodyPart.Head, BodyPart.Hand), Dark);
        suit.Add(
            spot => spot.Part == BodyPart.Torso && spot.At.Y < 1.25f ? MathF.Abs(MathF.Sin(spot.At.Y * 70)) * 0.01f - 0.0014f : 1,
            Dark
        );
        suit.Add(
            spot => spot.Part is BodyPart.Arm or BodyPart.Leg ? MathF.Max(MathF.Abs(spot.At.Z) - 0.012f, 0.115f - MathF.Abs(spot.At.X)) : 1,
            Edge
        );
        var wearer = new Wardrobe(Build, suit);
        AddBreast(wearer);
        AddBack(wearer);
        foreach (var side in new[] { Side.Right, Side.Left })
            AddLimbs(wearer, side);
        AddHelmet(wearer);
        AddThrusters(wearer);
        return wearer;
    }

    private Pattern Ceramic => Shell;
    private Pattern Trim => Edge;

    /// Two long kites fold over each other like paper wings; their coral lining shows along the edge.
    private void AddBreast(Wardrobe wearer)
    {
        Vector3[] wing =
        [
            new(0.045f, 1.530f, 0.08f),
            new(0.178f, 1.455f, 0.09f),
            new(0.120f, 1.300f, 0.12f),
            new(-0.045f, 1.130f, 0.11f),
            new(-0.010f, 1.390f, 0.14f),
        ];
        foreach (var side in new[] { Side.Left, Side.Right })
        {
            var lift = side == Side.Right ? 0.020f : 0.008f;
            var corners = wing.Select(corner => corner.On(side)).ToArray();
            wearer.Add(Plate.Cut(wearer.Skin, corners, lift + 0.006f, 0.006f, 0.010f), Trim, Finish.Enamel);
            wearer.Add(Plate.Cut(wearer.Skin, Shrink(corners, 0.86f), lift + 0.015f, 0.006f, 0.012f), Ceramic, Finish.Enamel);
        }

        wearer.Add(Strap.Along(wearer.Skin, Strap.Waist(1.045f), 0.060f, 0.018f, closed: true), Ceramic, Finish.Enamel);
        wearer.Add(Strap.Along(wearer.Skin, Strap.Waist(1.045f), 0.014f, 0.022f, closed: true), Trim, Finish.Enamel);
    }

    private void AddBack(Wardrobe wearer)
    {
        Vector3[] kite = [new(0, 1.565f, -0.11f), new(0.165f, 1.455f, -0.12f), new(0, 1.110f, -0.10f), new(-0.165f, 1.455f, -0.12f)];
        wearer.Add(Plate.Cut(wearer.Skin, kite, 0.014f, 0.006f, 0.010f), Trim, Finish.Enamel);
        wearer.Add(Plate.Cut(wearer.Skin, Shrink(kite, 0.88f), 0.024f, 0.006f, 0.012f), Ceramic, Finish.Enamel);
        wearer.Add(Plate.Cut(wearer.Skin, Hexagon(0.074f), 0.050f, 0.010f, rigid: true), Trim, Finish.Enamel);
        wearer.Add(Plate.Cut(wearer.Skin, Hexagon(0.054f), 0.058f, 0.006f, rigid: true), Glow, Finish.Enamel);

        static Vector3[] Hexagon(float radius) =>
            Enumerable
                .Range(0, 6)
                .Select(i =>
                {
                    var (sin, cos) = MathF.SinCos(i * MathF.Tau / 6);
                    return new Vector3(sin * radius, 1.405f + cos * radius, -0.15f);
                })
                .ToArray();
    }

    private void AddLimbs(Wardrobe wearer, Side side)
    {
        var arm = Joints.ArmDirection;
        var back = Joints.BackOfHand;

        // Kite-shaped shoulder plates stand out like sails; those on the forearms reach beyond the elbow.
        SkinWeights cap = new SkinWeights(Bone.RightArmpit, 0.5f, Bone.RightShoulder, 0.5f).On(side);
        Free(
            [new(0.105f, 1.585f, -0.005f), new(0.225f, 1.515f, 0.112f), new(0.440f, 1.535f, -0.050f), new(0.215f, 1.530f, -0.130f)],
            new(0.225f, 1.612f, -0.010f),
            Trim,
            cap
        );
        Free(
            [new(0.135f, 1.598f, -0.005f), new(0.230f, 1.548f, 0.078f), new(0.385f, 1.560f, -0.036f), new(0.222f, 1.560f, -0.092f)],
            new(0.228f, 1.634f, -0.010f),
            Ceramic,
            cap
        );
        var elbow = Joints.Standard[Bone.RightLowerArm];
        Free(
            [
                elbow + back * 0.095f - arm * 0.120f,
                elbow + back * 0.030f + arm * 0.060f + Vector3.UnitZ * 0.066f,
                elbow + back * 0.038f + arm * 0.190f,
                elbow + back * 0.030f + arm * 0.060f - Vector3.UnitZ * 0.066f,
            ],
            elbow + back * 0.084f + arm * 0.050f,
            Ceramic,
            Bone.RightLowerArm.On(side)
        );

        Kite([new(0.130f, 0.900f, 0.10f), new(0.185f, 0.780f, 0.05f), new(0.118f, 0.580f, 0.08f), new(0.050f, 0.780f, 0.07f)]);
        Kite([new(0.112f, 0.560f, 0.08f), new(0.160f, 0.420f, 0.03f), new(0.124f, 0.165f, 0.03f), new(0.068f, 0.420f, 0.03f)]);
        var boots = new Pattern(Shell).Add(Below(0.03f), Edge);
        if (side == Side.Right)
            wearer.Add(Garment.Cut(wearer, Below(0.135f).And(On(BodyPart.Leg, BodyPart.Foot)), _ => 0.011f, boots, Finish.Enamel, 6));

        void Free(Vector3[] corners, Vector3 crown, Pattern colour, SkinWeights weights) =>
            wearer.Add(
                Shard.Cut([.. corners.Select(corner => corner.On(side))], crown.On(side), 0.008f, weights),
                colour,
                Finish.Enamel with
                {
                    Facets = true,
                }
            );

        void Kite(Vector3[] corners)
        {
            var placed = corners.Select(corner => corner.On(side)).ToArray();
            wearer.Add(Plate.Cut(wearer.Skin, placed, 0.010f, 0.006f, 0.012f), Trim, Finish.Enamel);
            wearer.Add(Plate.Cut(wearer.Skin, Shrink(placed, 0.82f), 0.018f, 0.006f, 0.014f), Ceramic, Finish.Enamel);
        }
    }

    /// A smooth shell that ends in a point behind, with one tall, kite-shaped pane from forehead to chin.
    private void AddHelmet(Wardrobe wearer)
    {
        static Vector3 Sweep(Vector3 at)
        {
            var behind = Math.Clamp(-at.Z / 0.12f, 0, 1);
            var low = Math.Clamp(-at.Y / 0.11f, 0, 1);
            return new Vector3(
                at.X * (0.92f - 0.30f * behind * behind - 0.10f * low),
                at.Y * (1.05f - 0.38f * behind) + behind * behind * 0.070f,
                at.Z * (1.16f + 0.65f * behind * behind) + 0.006f
            );
        }

        static float Pane(Spot spot)
        {
            var aside = MathF.Abs(spot.At.X);
            var top = 1.826f - 0.66f * aside;
            var bottom = 1.668f + 1.05f * aside;
            return spot.At.Z < 0 ? 1 : MathF.Max(spot.At.Y - top, bottom - spot.At.Y) * 0.8f;
        }

        var shell = new Pattern(Shell);
        shell.Add(spot => Pane(spot) - 0.006f, Edge);
        shell.Add(Pane, 0x1B2036);
        shell.Add(spot => MathF.Max(Pane(spot) + 0.010f, MathF.Abs(spot.At.Y - 1.772f + 0.55f * spot.At.X) - 0.007f), 0x6E86B8);
        shell.Add(
            spot =>
                MathF.Abs(spot.At.X) < 0.05f
                    ? 1
                    : MathF.Abs(spot.At.Y - 1.762f - 0.25f * MathF.Max(0, -spot.At.Z)) * 1.5f
                        + MathF.Abs(spot.At.Z + 0.045f) * 0.62f
                        - 0.042f,
            Edge
        );
        shell.Add(spot => MathF.Max(MathF.Abs(spot.At.X) - 0.012f, 1.815f + 0.3f * MathF.Min(0, spot.At.Z) - spot.At.Y), Edge);
        wearer.Add(
            Lathe.Turn(
                new Vector3(0, 1.765f, 0),
                Vector3.UnitY,
                [
                    (0.060f, -0.118f),
                    (0.084f, -0.114f),
                    (0.098f, -0.080f),
                    (0.106f, -0.040f),
                    (0.109f, 0.000f),
                    (0.106f, 0.040f),
                    (0.094f, 0.078f),
                    (0.070f, 0.106f),
                    (0.036f, 0.122f),
                    (0, 0.127f),
                ],
                Bone.Head,
                40,
                Sweep,
                detail: 2
            ),
            shell,
            Finish.Enamel
        );
    }

    private void AddThrusters(Wardrobe wearer)
    {
        foreach (var side in new[] { Side.Right, Side.Left })
        {
            var hip = new Vector3(0.232f, 0.985f, -0.100f).On(side);
            Ring(hip, Vector3.Normalize(new Vector3(0.30f, 1, 0.30f).On(side)), 0.070f, 0.034f, Bone.Hips);
            wearer.Add(
                Loft.Along(
                    [new Vector3(0.110f, 1.030f, -0.06f).On(side), new Vector3(0.170f, 1.005f, -0.08f).On(side)],
                    _ => (0.022f, 0.016f),
                    _ => Bone.Hips,
                    4
                ),
                new Pattern(Dark),
                Finish.Leather
            );
            var wrist = Joints.Standard[Bone.RightHand] - Joints.ArmDirection * 0.045f;
            Ring(
                wrist.On(side),
                Joints.ArmDirection.On(side),
                0.056f,
                0.024f,
                SkinWeights.Mix(Bone.RightLowerArm, Bone.RightWrist, 0.7f).On(side)
            );
        }

        void Ring(Vector3 centre, Vector3 axis, float radius, float height, SkinWeights weights)
        {
            var thickness = radius * 0.24f;
            wearer.Add(Lathe.Turn(centre, axis, Lathe.Tyre(radius, height, thickness), weights, 28), Ceramic, Finish.Enamel);
            wearer.Add(Lathe.Turn(centre, axis, Lathe.Tyre(radius, height * 0.30f, thickness * 1.18f), weights, 28), Trim, Finish.Enamel);
            wearer.Add(
                Lathe.Turn(centre - axis * height * 0.80f, axis, Lathe.Tyre(radius, height * 0.32f, thickness * 0.62f), weights, 28),
                Flame,
                new Finish(0, 0)
            );
        }
    }

    private static Vector3[] Shrink(Vector3[] corners, float size)
    {
        var middle = corners.Aggregate(Vector3.Zero, (sum, corner) => sum + corner) / corners.Length;
        return corners.Select(corner => Vector3.Lerp(middle, corner, size)).ToArray();
    }
}
