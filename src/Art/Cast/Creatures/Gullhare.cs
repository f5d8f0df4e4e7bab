/*
 * Builds a four-legged hare with wings from tapered pieces that overlap where they meet. Cut fills
 * one Wardrobe with trunk, tail and head, then goes through both sides for eye, ear and wing, and
 * ends with the two pairs of legs. Wings and legs are given the joints of Own, while trunk, head
 * and ears hold their own coordinates and have to be moved along with their bones. Z points to the
 * nose and the right side is positive X.
 */
namespace Art.Cast;

/// A hare with a gull's wings.
public sealed class Gullhare : Creature
{
    /// <summary>
    /// The hind legs are folded at rest: the knee lies 0.24 ahead of the hip and the foot 0.28
    /// behind the knee.
    /// </summary>
    private static readonly BodySkeleton Own = BodySkeleton.Of(
        (Bone.Hips, Bone.Hips, new(0, 0.80f, -0.30f)),
        (Bone.Spine, Bone.Hips, new(0, 0.90f, -0.04f)),
        (Bone.Chest, Bone.Spine, new(0, 0.92f, 0.22f)),
        (Bone.Neck, Bone.Chest, new(0, 1.06f, 0.40f)),
        (Bone.Head, Bone.Neck, new(0, 1.28f, 0.52f)),
        (Bone.RightUpperArm, Bone.Chest, new(0.13f, 0.80f, 0.30f)),
        (Bone.RightLowerArm, Bone.RightUpperArm, new(0.14f, 0.48f, 0.26f)),
        (Bone.RightHand, Bone.RightLowerArm, new(0.13f, 0.08f, 0.32f)),
        (Bone.RightUpperLeg, Bone.Hips, new(0.17f, 0.74f, -0.32f)),
        (Bone.RightLowerLeg, Bone.RightUpperLeg, new(0.22f, 0.44f, -0.08f)),
        (Bone.RightFoot, Bone.RightLowerLeg, new(0.20f, 0.10f, -0.36f)),
        (Wing, Bone.Chest, new(0.16f, 1.08f, 0.10f)),
        (WingTip, Wing, new(0.86f, 1.14f, 0.02f))
    );

    public Paint Fur { get; init; } = 0xC79A6A;
    public Paint Light { get; init; } = 0xF7F2E8;
    public Paint Wings { get; init; } = 0xB9C6D4;
    public Paint Tips { get; init; } = 0x2B3040;

    public Gullhare() => Build = new() { Height = 1.9f };

    public override BodySkeleton Skeleton => Own;

    protected override Wardrobe Cut()
    {
        var body = Wardrobe.ForThing();
        var joints = Own.Joints;
        var fur = new Pattern(Fur).Add(spot => spot.Normal.Y + 0.25f, Light, 0.25f);
        AddTrunk(
            body,
            [
                (new(0, 0.78f, -0.62f), 0.06f, 0.06f, Bone.Hips),
                (new(0, 0.80f, -0.50f), 0.20f, 0.22f, Bone.Hips),
                (new(0, 0.84f, -0.24f), 0.25f, 0.27f, Bone.Hips),
                (new(0, 0.89f, 0.04f), 0.22f, 0.23f, Bone.Spine),
                (new(0, 0.92f, 0.26f), 0.19f, 0.21f, Bone.Chest),
                (new(0, 1.06f, 0.42f), 0.13f, 0.14f, Bone.Neck),
                (new(0, 1.22f, 0.48f), 0.11f, 0.11f, Bone.Head),
            ],
            fur,
            Finish.Cloth
        );
        // The tail is a ball, closed because its outline starts and ends at radius 0. Its centre
        // is just behind the first trunk ring, so half of it sinks into the rump, and it moves
        // with the hips.
        body.Add(
            Lathe.Turn(
                new(0, 0.88f, -0.64f),
                new(0, 0.5f, -1),
                [(0, -0.09f), (0.085f, -0.05f), (0.105f, 0.01f), (0.07f, 0.07f), (0, 0.09f)],
                Bone.Hips,
                14
            ),
            Light,
            Finish.Cloth
        );

        // Max joins two limits: the muzzle is light only below Y 1.27 and in front of Z 0.60. The
        // nose is no shape of its own but the skin within 0.030 of a point near the tip of the
        // head.
        var face = new Pattern(Fur)
            .Add(spot => MathF.Max(spot.At.Y - 1.27f, 0.60f - spot.At.Z), Light, 0.04f)
            .Add(spot => Vector3.Distance(spot.At, new(0, 1.285f, 0.835f)) - 0.030f, 0xE8907A);
        AddTrunk(
            body,
            [
                (new(0, 1.30f, 0.38f), 0.06f, 0.06f, Bone.Head),
                (new(0, 1.32f, 0.47f), 0.135f, 0.135f, Bone.Head),
                (new(0, 1.31f, 0.60f), 0.140f, 0.135f, Bone.Head),
                (new(0, 1.28f, 0.72f), 0.100f, 0.100f, Bone.Head),
                (new(0, 1.26f, 0.81f), 0.062f, 0.060f, Bone.Head),
                (new(0, 1.26f, 0.85f), 0.03f, 0.03f, Bone.Head),
            ],
            face,
            Finish.Cloth,
            14
        );
        foreach (var side in new[] { Side.Right, Side.Left })
        {
            // The white glint has its own centre, a little outwards, up and forwards of the eye's,
            // and must be moved with it.
            body.Add(
                Lathe.Turn(
                    new Vector3(0.118f, 1.345f, 0.635f).On(side),
                    new Vector3(1, 0.15f, 0.45f).On(side),
                    [(0.034f, -0.02f), (0.034f, 0.008f), (0.020f, 0.022f), (0, 0.026f)],
                    Bone.Head,
                    16
                ),
                new Pattern(0x1A1416).Add(
                    spot => Vector3.Distance(spot.At, new Vector3(0.140f, 1.365f, 0.655f).On(side)) - 0.010f,
                    0xFFFFFF
                ),
                Finish.Enamel
            );
            // The ear is a leaf: 0.028 wide at the root, 0.062 near the middle and 0.022 at the
            // tip, and thin along Z. The first paint works as a switch, 1 for off and -0.01 for
            // on, and colours only the side that faces forwards. Above Y 1.79 the last 0.07 of the
            // ear is dark.
            Strand.Hang(
                body,
                Bone.Head,
                [
                    new Vector3(0.055f, 1.42f, 0.47f).On(side),
                    new Vector3(0.085f, 1.62f, 0.42f).On(side),
                    new Vector3(0.115f, 1.86f, 0.33f).On(side),
                ],
                place => (0.022f + 0.040f * MathF.Sin(MathF.Min(1, place * 0.95f + 0.05f) * MathF.PI), 0.016f),
                new Pattern(Fur).Add(spot => spot.Normal.Z < 0.2f ? 1 : -0.01f, 0xE8B0A0).Add(spot => 1.79f - spot.At.Y, Tips),
                Finish.Cloth,
                links: 4,
                stiffness: 0.22f,
                gravity: 0.15f,
                sides: 8,
                up: Vector3.UnitZ
            );
            AddWing(body, joints, side);
        }
        AddLegs(
            body,
            joints,
            Bone.RightUpperArm,
            Bone.RightLowerArm,
            Bone.RightHand,
            new(0, -0.05f, 0.12f),
            0.065f,
            0.042f,
            fur,
            Finish.Cloth
        );
        AddLegs(
            body,
            joints,
            Bone.RightUpperLeg,
            Bone.RightLowerLeg,
            Bone.RightFoot,
            new(0, -0.06f, 0.34f),
            0.135f,
            0.052f,
            fur,
            Finish.Cloth
        );
        return body;
    }

    /// Two broad blades, and long feathers behind them.
    private void AddWing(Wardrobe body, Joints joints, Side side)
    {
        var root = joints[Wing].On(side);
        var bend = joints[WingTip].On(side);
        var end = bend + new Vector3(0.92f, -0.02f, -0.20f).On(side);
        // |X| gives both wings the same bands: light up to 0.30 from the middle, dark beyond 1.48.
        // The outer blade ends at 1.78.
        var feathers = new Pattern(Wings)
            .Add(spot => MathF.Abs(spot.At.X) - 0.30f, Light, 0.1f)
            .Add(spot => 1.48f - MathF.Abs(spot.At.X), Tips);
        body.Add(
            Loft.Along(
                [root, Vector3.Lerp(root, bend, 0.5f) + Vector3.UnitY * 0.05f, bend],
                place => (0.10f + 0.05f * place, 0.032f),
                _ => Wing.On(side),
                8,
                8,
                Vector3.UnitY
            ),
            feathers,
            Finish.Cloth
        );
        // Starts at 0.15, the width at which the inner blade ends, so that the wing shows no step
        // at the bend.
        body.Add(
            Loft.Along(
                [bend, Vector3.Lerp(bend, end, 0.5f) + Vector3.UnitY * 0.02f, end],
                place => (0.15f * (1 - place * 0.75f), 0.026f * (1 - place * 0.6f)),
                _ => WingTip.On(side),
                8,
                8,
                Vector3.UnitY
            ),
            feathers,
            Finish.Cloth
        );
        for (var i = 0; i < 9; i++)
        {
            // The divisor must be a float; whole numbers would give 0 for the first eight
            // feathers.
            var along = i / 8f;
            var isTip = along > 0.45f;
            // The first 0.45 of the row is spread over the inner blade, the rest over the outer
            // one. Feather 3 (0.375) starts 0.83 of the way to the bend, feather 4 (0.5) starts
            // 0.08 beyond it, and the last one stops at 0.9 of the outer blade.
            var start = isTip ? Vector3.Lerp(bend, end, (along - 0.45f) / 0.55f * 0.9f) : Vector3.Lerp(root, bend, along / 0.45f);
            var length = 0.40f + 0.14f * MathF.Sin(along * MathF.PI);
            // Each feather follows the bone of the blade it starts on; with the other bone it
            // would come away when the wing folds.
            body.Add(
                Loft.Along(
                    [start, start + new Vector3(0.10f * along, -0.02f, -length).On(side)],
                    place => (0.092f * (1 - place * 0.45f), 0.007f),
                    _ => (isTip ? WingTip : Wing).On(side),
                    4,
                    6,
                    Vector3.UnitY
                ),
                feathers,
                Finish.Cloth
            );
        }
    }
}
