using static Art.Cast.Regions;

namespace Art.Cast;

/// A being from the deep harbour: dark blue skin with glowing stripes, four kelp-like arms from the back, and two lights instead of a face.
public sealed class Ruror : Costume
{
    public Paint Skin { get; init; } = 0x1C2C66;
    public Paint Dark { get; init; } = 0x111A3E;
    public Paint Kelp { get; init; } = 0x2A4B7E;

    public Paint Glow { get; init; } = Paint.Light(0x4FF0F2);
    public Paint Pale { get; init; } = Paint.Light(0xD8FFF8);

    public Ruror() =>
        Build = new()
        {
            Height = 2.04f,
            Legs = 1.02f,
            Arms = 1.10f,
            Head = 1.02f,
            Neck = 1.08f,
            Shoulders = 1.08f,
            Ribs = 1.02f,
            Waist = 0.84f,
            Hips = 0.90f,
            ArmGirth = 0.98f,
            LegGirth = 0.96f,
            Hands = 1.16f,
            Feet = 1.10f,
            Muscle = 1.25f,
            Features = 0,
            Jaw = 0.86f,
        };

    protected override Wardrobe Cut()
    {
        var body = new Pattern(Skin);
        body.Add(
            spot =>
                spot.Part == BodyPart.Torso && spot.Normal.Z > 0
                    ? MathF.Abs(spot.At.X) - 0.055f - 0.12f * MathF.Max(0, spot.At.Y - 1.25f)
                    : 1,
            Kelp,
            0.03f
        );
        body.Add(Arm(0.38f).Or(Below(0.30f)), Dark, 0.10f);

        // Stripes like ribs, then rings on the limbs, which become thinner towards hands and feet.
        body.Add(
            spot =>
                spot.Part == BodyPart.Torso && spot.At.Y is > 1.10f and < 1.47f
                    ? Wave(
                        spot.At.Y + 0.28f * MathF.Abs(spot.At.X) * (spot.At.Z > 0 ? 1 : -0.4f),
                        0.062f,
                        0.0085f * Math.Clamp(MathF.Abs(spot.At.X) * 14 - 0.35f, 0, 1)
                    )
                    : 1,
            Glow
        );
        body.Add(
            spot =>
                spot.Part is BodyPart.Arm or BodyPart.Hand
                    ? Wave(
                        AlongArm(spot.At),
                        0.085f,
                        MathF.Max(0, 0.011f - 0.014f * AlongArm(spot.At)) * (0.4f + 0.6f * MathF.Max(0, spot.Normal.Y))
                    )
                    : 1,
            Glow
        );
        body.Add(
            spot =>
                spot.Part == BodyPart.Leg
                    ? Wave(
                        spot.At.Y - 0.35f * spot.At.Z,
                        0.105f,
                        0.009f * Math.Clamp(MathF.Abs(spot.At.X) * 12 - 1, 0, 1) * Math.Clamp(spot.At.Y * 1.6f - 0.2f, 0, 1)
                    )
                    : 1,
            Glow
        );

        var wearer = new Wardrobe(Build, body, new Finish(0.55f));
        AddMantle(wearer);
        AddKelpArms(wearer);
        AddFins(wearer);
        return wearer;
    }

    /// Two upright ovals that lean outwards.
    private float Light(Spot spot)
    {
        if (spot.At.Z < 0.02f || spot.At.Y < 1.7f)
            return 1;
        var aside = MathF.Abs(spot.At.X) - 0.040f;
        return new Vector2(aside * 1.25f, (spot.At.Y - 1.768f - 0.35f * aside) * 0.72f).Length() - 0.0165f;
    }

    /// The head is a smooth mantle that runs back into a point, with a fin along each side.
    private void AddMantle(Wardrobe wearer)
    {
        static Vector3 Sweep(Vector3 at)
        {
            var behind = Math.Clamp(-at.Z / 0.12f, 0, 1);
            var low = Math.Clamp(-at.Y / 0.11f, 0, 1);
            var fin = MathF.Exp(-MathF.Pow((at.Y - 0.01f) / 0.030f, 2)) * MathF.Sin(Math.Clamp((0.06f - at.Z) / 0.17f, 0, 1) * MathF.PI);
            return new Vector3(
                at.X * (0.90f - 0.22f * low - 0.45f * behind * behind + 0.85f * fin),
                at.Y * (1.10f - 0.55f * behind) + behind * behind * 0.055f,
                at.Z * (1.05f + 1.7f * behind * behind) + 0.008f
            );
        }

        var skin = new Pattern(Skin);
        skin.Add(spot => 0.105f - MathF.Abs(spot.At.X), Glow, 0.02f);
        skin.Add(spot => MathF.Max(MathF.Abs(spot.At.X) - 0.005f, 1.83f - spot.At.Y), Glow);
        skin.Add(spot => Light(spot) - 0.009f, Dark);
        skin.Add(Light, Glow);
        skin.Add(spot => Light(spot) + 0.006f, Pale, 0.003f);
        wearer.Add(
            Lathe.Turn(
                new Vector3(0, 1.760f, 0),
                Vector3.UnitY,
                [
                    (0.050f, -0.122f),
                    (0.076f, -0.110f),
                    (0.090f, -0.080f),
                    (0.099f, -0.045f),
                    (0.103f, -0.015f),
                    (0.104f, 0.010f),
                    (0.102f, 0.036f),
                    (0.091f, 0.072f),
                    (0.068f, 0.100f),
                    (0.035f, 0.118f),
                    (0, 0.123f),
                ],
                Bone.Head,
                44,
                Sweep,
                detail: 2
            ),
            skin,
            new Finish(0.55f)
        );
    }

    private void AddFins(Wardrobe wearer)
    {
        foreach (var side in new[] { Side.Right, Side.Left })
        {
            var elbow = Joints.Standard[Bone.RightLowerArm];
            Vector3 At(float along, float back) =>
                (elbow + Joints.ArmDirection * along - Vector3.UnitZ * back + Joints.BackOfHand * 0.01f).On(side);
            wearer.Add(
                Loft.Along(
                    [At(0.19f, 0.025f), At(0.12f, 0.050f), At(0.02f, 0.085f), At(-0.09f, 0.135f)],
                    place => (0.005f, 0.008f + 0.034f * MathF.Sin(place * MathF.PI * 0.94f + 0.1f)),
                    _ => Bone.RightLowerArm.On(side),
                    12,
                    8,
                    Joints.ArmDirection.On(side)
                ),
                new Pattern(Kelp).Add(spot => spot.At.Z + 0.12f, Glow, 0.04f),
                new Finish(0.4f)
            );
        }
    }

    private void AddKelpArms(Wardrobe wearer)
    {
        Vector3[][] arms =
        [
            [
                new(0.075f, 1.460f, -0.13f),
                new(0.190f, 1.660f, -0.27f),
                new(0.380f, 1.930f, -0.27f),
                new(0.590f, 2.130f, -0.16f),
                new(0.770f, 2.060f, -0.04f),
                new(0.770f, 1.870f, 0.04f),
                new(0.650f, 1.840f, 0.06f),
            ],
            [
                new(0.085f, 1.330f, -0.13f),
                new(0.260f, 1.350f, -0.30f),
                new(0.470f, 1.270f, -0.32f),
                new(0.660f, 1.090f, -0.22f),
                new(0.820f, 1.030f, -0.08f),
                new(0.870f, 1.180f, 0.04f),
                new(0.780f, 1.260f, 0.10f),
            ],
        ];
        foreach (var side in new[] { Side.Right, Side.Left })
        foreach (var line in arms)
        {
            var places = line.Select(point => point.On(side)).ToArray();
            var start = places[0];
            var skin = new Pattern(Kelp)
                .Add(spot => MathF.Sin(Vector3.Distance(spot.At, start) * 52) * 0.004f + 0.0022f, Glow)
                .Add(spot => 1.02f - Vector3.Distance(spot.At, start), Glow, 0.12f);
            Strand
                .Hang(
                    wearer,
                    Bone.UpperChest,
                    places,
                    Frond,
                    skin,
                    new Finish(0.45f),
                    links: 10,
                    stiffness: 0.30f,
                    drag: 0.10f,
                    gravity: 0.15f,
                    sides: 8,
                    up: new Vector3(0, 0.5f, 0.8f)
                )
                .Hand = Bone.RightHand.On(side);
        }
    }

    /// Round at the root, then a broad frilled blade that ends in a point.
    private static (float Width, float Thickness) Frond(float place)
    {
        var blade = MathF.Sin(Math.Clamp((place - 0.06f) / 0.96f, 0, 1) * MathF.PI);
        var frill = 1 + 0.16f * MathF.Sin(place * 46);
        return (0.024f * (1 - place) + 0.062f * MathF.Pow(MathF.Max(blade, 0), 0.8f) * frill, 0.026f * (1 - place) + 0.005f);
    }

    private float Wave(float along, float every, float halfWidth) =>
        MathF.Abs(along / every - MathF.Round(along / every)) * every - halfWidth + (halfWidth < 0.0012f ? 1 : 0);
}
