/*
 * Builds a low newt with glowing spots, gills and tail end. Cut paints trunk and legs with one
 * shared skin pattern, lays a separate head over the front of the trunk, and hangs gills and tail
 * as strands that can sway. Several paints are placed by height or depth in the coordinates of the
 * model, so moving a shape can also change its colours.
 */
namespace Art.Cast;

/// Low, damp and friendly. Gills, spots and the end of the tail glow; it grows to the size of a pony.
public sealed class Lampnewt : Creature
{
    /// <summary>
    /// The legs sprawl: elbows and knees lie 0.16 and 0.18 further out than shoulders and hips.
    /// </summary>
    private static readonly BodySkeleton Own = BodySkeleton.Of(
        (Bone.Hips, Bone.Hips, new(0, 0.74f, -0.42f)),
        (Bone.Spine, Bone.Hips, new(0, 0.80f, -0.10f)),
        (Bone.Chest, Bone.Spine, new(0, 0.80f, 0.22f)),
        (Bone.Neck, Bone.Chest, new(0, 0.88f, 0.50f)),
        (Bone.Head, Bone.Neck, new(0, 0.98f, 0.68f)),
        (Bone.RightUpperArm, Bone.Chest, new(0.20f, 0.72f, 0.30f)),
        (Bone.RightLowerArm, Bone.RightUpperArm, new(0.36f, 0.44f, 0.24f)),
        (Bone.RightHand, Bone.RightLowerArm, new(0.34f, 0.10f, 0.34f)),
        (Bone.RightUpperLeg, Bone.Hips, new(0.20f, 0.68f, -0.44f)),
        (Bone.RightLowerLeg, Bone.RightUpperLeg, new(0.38f, 0.44f, -0.34f)),
        (Bone.RightFoot, Bone.RightLowerLeg, new(0.36f, 0.10f, -0.46f))
    );

    public Paint Skin { get; init; } = 0x2F7F78;
    public Paint Belly { get; init; } = 0xF0D8A0;
    public Paint Glow { get; init; } = Paint.Light(0xFFC95A);

    public Lampnewt() => Build = new() { Height = 1.35f };

    public override BodySkeleton Skeleton => Own;

    protected override Wardrobe Cut()
    {
        var body = Wardrobe.ForThing();
        var joints = Own.Joints;
        // The glow forms two rows of dots of radius 0.030, at |X| = 0.09 and each multiple of 0.17
        // in Z. At X -0.10, Z 0.35 both distances are about 0.01, together 0.014, so the spot
        // glows. The value 1 switches the dots off where the skin doesn't face up, and the limit
        // at Y 0.75 keeps them off the lower legs, which use this pattern too.
        var skin = new Pattern(Skin)
            .Add(spot => spot.Normal.Y + 0.35f, Belly, 0.2f)
            .Add(
                spot =>
                    spot.Normal.Y < 0.25f
                        ? 1
                        : MathF.Max(
                            new Vector2(
                                MathF.Abs(spot.At.X) - 0.09f,
                                MathF.Abs(spot.At.Z / 0.17f - MathF.Round(spot.At.Z / 0.17f)) * 0.17f
                            ).Length() - 0.030f,
                            0.75f - spot.At.Y
                        ),
                Glow
            );
        AddTrunk(
            body,
            [
                (new(0, 0.68f, -0.72f), 0.08f, 0.08f, Bone.Hips),
                (new(0, 0.72f, -0.52f), 0.17f, 0.15f, Bone.Hips),
                (new(0, 0.76f, -0.20f), 0.23f, 0.20f, Bone.Spine),
                (new(0, 0.77f, 0.12f), 0.24f, 0.21f, Bone.Chest),
                (new(0, 0.82f, 0.40f), 0.18f, 0.17f, Bone.Neck),
                (new(0, 0.92f, 0.58f), 0.14f, 0.14f, Bone.Neck),
                (new(0, 0.98f, 0.70f), 0.12f, 0.12f, Bone.Head),
            ],
            skin,
            new Finish(0.5f)
        );

        // A broad head with a long smile.
        var face = new Pattern(Skin)
            .Add(spot => spot.At.Y - 0.955f + 0.03f * MathF.Cos(spot.At.X * 12), Belly, 0.01f)
            .Add(spot => MathF.Max(MathF.Abs(spot.At.Y - 0.962f - 0.35f * spot.At.X * spot.At.X) - 0.005f, 0.74f - spot.At.Z), 0x163A3C);
        // The smile is only paint on these rings: its line rises with the square of X, from Y
        // 0.962 in the middle to 0.976 at X 0.2, and is cut off behind Z 0.74. The rings begin at
        // Z 0.60, inside the trunk that ends at 0.70.
        AddTrunk(
            body,
            [
                (new(0, 0.99f, 0.60f), 0.10f, 0.09f, Bone.Head),
                (new(0, 1.00f, 0.72f), 0.20f, 0.13f, Bone.Head),
                (new(0, 0.99f, 0.86f), 0.21f, 0.12f, Bone.Head),
                (new(0, 0.97f, 0.99f), 0.16f, 0.09f, Bone.Head),
                (new(0, 0.965f, 1.05f), 0.09f, 0.05f, Bone.Head),
            ],
            face,
            new Finish(0.5f),
            16
        );
        foreach (var side in new[] { Side.Right, Side.Left })
        {
            body.Add(
                Lathe.Turn(
                    new Vector3(0.150f, 1.075f, 0.83f).On(side),
                    new Vector3(0.8f, 0.45f, 0.4f).On(side),
                    [(0.058f, -0.03f), (0.056f, 0.012f), (0.040f, 0.034f), (0, 0.044f)],
                    Bone.Head,
                    18
                ),
                new Pattern(0x10201E).Add(
                    spot => Vector3.Distance(spot.At, new Vector3(0.185f, 1.115f, 0.855f).On(side)) - 0.014f,
                    0xFFFFFF
                ),
                Finish.Enamel
            );
            for (var gill = 0; gill < 3; gill++)
            {
                // The roots go down the cheek by 0.055 while the tips change by +0.15, +0.02 and
                // -0.11 from their roots, so the three gills spread like a fan.
                var root = new Vector3(0.165f, 1.03f - gill * 0.055f, 0.64f).On(side);
                var tip = root + new Vector3(0.20f, 0.15f - gill * 0.13f, -0.16f).On(side);
                // The sine runs from 0.5 to 2.9, short of pi, so the gill swells to 0.034 near the
                // middle and keeps some width at both ends.
                Strand.Hang(
                    body,
                    Bone.Head,
                    [root, Vector3.Lerp(root, tip, 0.5f) + Vector3.UnitY * 0.03f, tip],
                    place => (0.034f * MathF.Sin(0.5f + place * 2.4f), 0.010f),
                    new Pattern(Glow),
                    new Finish(0),
                    links: 2,
                    stiffness: 0.35f,
                    gravity: 0.1f,
                    sides: 6,
                    up: Vector3.UnitZ
                );
            }
        }
        AddLegs(
            body,
            joints,
            Bone.RightUpperArm,
            Bone.RightLowerArm,
            Bone.RightHand,
            new(0.05f, -0.06f, 0.13f),
            0.085f,
            0.052f,
            skin,
            new Finish(0.5f)
        );
        AddLegs(
            body,
            joints,
            Bone.RightUpperLeg,
            Bone.RightLowerLeg,
            Bone.RightFoot,
            new(0.05f, -0.06f, 0.13f),
            0.095f,
            0.056f,
            skin,
            new Finish(0.5f)
        );
        // The tail thins to about 0.02 by 0.04 at place 0.90, then widens at once to a round bulb
        // of 0.075. The glow depends on height, not on place: only the raised end is above Y 1.03,
        // so a lowered tail would lose its light.
        Strand.Hang(
            body,
            Bone.Hips,
            [new(0, 0.69f, -0.66f), new(0, 0.66f, -0.92f), new(0, 0.72f, -1.20f), new(0, 0.92f, -1.42f), new(0, 1.10f, -1.46f)],
            place => place > 0.90f ? (0.075f, 0.075f) : (0.075f * (1 - place * 0.75f), 0.11f * (1 - place * 0.7f)),
            new Pattern(Skin).Add(spot => 1.03f - spot.At.Y, Glow),
            new Finish(0.4f),
            links: 6,
            stiffness: 0.30f,
            gravity: 0.1f,
            sides: 10,
            up: Vector3.UnitY
        );
        return body;
    }
}
