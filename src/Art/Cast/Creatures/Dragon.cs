/*
 * Builds a dragon as one Wardrobe of overlapping painted pieces, in metres, with Y up, Z towards
 * the head and the right side at positive X. Cut lays trunk, head, legs, tail, spikes and wings
 * onto the same body and ties them to bones of the static skeleton Own. Legs and wings are given
 * Own's joints, but trunk, head and tail hold coordinates of their own, so a moved joint needs its
 * surrounding shape moved too. In the patterns a paint covers the spots where its function is
 * below zero.
 */
namespace Art.Cast;

/// The ship's figurehead: carved oak, gilded scales, sails for wings. It left its bow long ago.
public sealed class Dragon : Creature
{
    /// Brows that can close over the eyes.
    private const Bone Lid = Bone.RightToes;

    /// <summary>
    /// The Lid joint, the eyeball and the brow share this point. It must stay above Own: static
    /// fields are set in the order of the text, and Own would otherwise read zero.
    /// </summary>
    private static readonly Vector3 Eye = new(0.27f, 4.56f, 3.24f);

    /// <summary>
    /// Each entry is a bone, its parent and its joint; Hips is its own parent and so the root. The
    /// arm bones carry the front legs.
    /// </summary>
    private static readonly BodySkeleton Own = BodySkeleton.Of(
        (Bone.Hips, Bone.Hips, new(0, 1.9f, -1.4f)),
        (Bone.Spine, Bone.Hips, new(0, 2.0f, -0.3f)),
        (Bone.Chest, Bone.Spine, new(0, 2.1f, 0.9f)),
        (Bone.UpperChest, Bone.Chest, new(0, 2.6f, 1.9f)),
        (Bone.Neck, Bone.UpperChest, new(0, 3.5f, 2.5f)),
        (Bone.Head, Bone.Neck, new(0, 4.2f, 2.9f)),
        (Lid, Bone.Head, Eye),
        (Bone.RightUpperArm, Bone.Chest, new(0.55f, 1.7f, 1.0f)),
        (Bone.RightLowerArm, Bone.RightUpperArm, new(0.75f, 1.0f, 0.8f)),
        (Bone.RightHand, Bone.RightLowerArm, new(0.70f, 0.25f, 1.05f)),
        (Bone.RightUpperLeg, Bone.Hips, new(0.60f, 1.7f, -1.5f)),
        (Bone.RightLowerLeg, Bone.RightUpperLeg, new(0.85f, 1.0f, -1.1f)),
        (Bone.RightFoot, Bone.RightLowerLeg, new(0.80f, 0.25f, -1.6f)),
        (Wing, Bone.Chest, new(0.45f, 2.6f, 0.7f)),
        (WingTip, Wing, new(2.9f, 3.3f, 0.5f))
    );

    /// Rings from the tail to the head: their centre, and their reach to the side and up.
    private static readonly (Vector3 At, float Side, float Up, Bone Bone)[] Trunk =
    [
        (new(0, 1.85f, -2.5f), 0.22f, 0.22f, Bone.Hips),
        (new(0, 1.9f, -1.7f), 0.50f, 0.48f, Bone.Hips),
        (new(0, 2.0f, -0.6f), 0.68f, 0.62f, Bone.Spine),
        (new(0, 2.05f, 0.6f), 0.70f, 0.66f, Bone.Chest),
        (new(0, 2.4f, 1.6f), 0.50f, 0.50f, Bone.UpperChest),
        (new(0, 3.1f, 2.3f), 0.36f, 0.36f, Bone.UpperChest),
        (new(0, 3.8f, 2.65f), 0.28f, 0.28f, Bone.Neck),
        (new(0, 4.25f, 2.95f), 0.26f, 0.26f, Bone.Head),
    ];

    /// Metres by which the root of a spike is below the skin, so that it stays hidden when the neck bends.
    private const float Rooted = 0.07f;

    public Paint Wood { get; init; } = 0x8A5230;
    public Paint Dark { get; init; } = 0x4E2C1C;
    public Paint Gold { get; init; } = 0xE8B23A;
    public Paint Sail { get; init; } = 0xF0E2C4;

    public Dragon() => Build = new() { Height = 5.6f };

    public override BodySkeleton Skeleton => Own;

    protected override Wardrobe Cut()
    {
        var body = Wardrobe.ForThing();
        var joints = Own.Joints;
        // Dark covers the hide where the product of the sines is under 0.35, so Wood remains as
        // patches, with a dark line along the back where |X| is near 0. Gold takes the skin that
        // faces down.
        var scales = new Pattern(Wood)
            .Add(spot => MathF.Sin(spot.At.Z * 9 + spot.At.Y * 7) * MathF.Sin(MathF.Abs(spot.At.X) * 12) * 0.1f - 0.035f, Dark)
            .Add(spot => spot.Normal.Y + 0.35f, Gold, 0.15f);
        AddTrunk(body, Trunk, scales, Finish.Leather, 14);
        AddHead(body);
        AddLegs(
            body,
            joints,
            Bone.RightUpperArm,
            Bone.RightLowerArm,
            Bone.RightHand,
            new(0, -0.16f, 0.42f),
            0.26f,
            0.15f,
            scales,
            Finish.Leather
        );
        AddLegs(
            body,
            joints,
            Bone.RightUpperLeg,
            Bone.RightLowerLeg,
            Bone.RightFoot,
            new(0, -0.16f, 0.46f),
            0.32f,
            0.17f,
            scales,
            Finish.Leather
        );
        // The tail starts at Z -2.4, inside the hindmost trunk ring at -2.5, so the two overlap.
        // It narrows to about 0.06 by place 0.92, then jumps to 0.34 sideways and 0.05 upwards: a
        // flat fin.
        Strand.Hang(
            body,
            Bone.Hips,
            [new(0, 1.86f, -2.4f), new(0, 1.7f, -3.6f), new(0, 1.8f, -4.8f), new(0, 2.3f, -5.8f), new(0, 2.9f, -6.4f)],
            place => place > 0.92f ? (0.34f, 0.05f) : (0.24f * (1 - place * 0.8f), 0.26f * (1 - place * 0.8f)),
            scales,
            Finish.Leather,
            links: 8,
            stiffness: 0.3f,
            gravity: 0.1f,
            sides: 8,
            up: Vector3.UnitY
        );
        AddSpikes(body);
        foreach (var side in new[] { Side.Right, Side.Left })
            AddWing(body, joints, side);
        return body;
    }

    /// Adds a row of spikes down the back, from the head to above the hind legs.
    private void AddSpikes(Wardrobe body)
    {
        for (var i = 0; i < 13; i++)
        {
            // Counts in rings of Trunk. For i = 3 it is 2.35, so 0.35 of the way from ring 2 to
            // ring 3. The last spike is at 6.4; place must stay below 7, because ring (int)place +
            // 1 is read and the last index is 7.
            var place = 1 + i * 0.45f;
            var (from, to, share) = (Trunk[(int)place], Trunk[(int)place + 1], place % 1);
            var way = Vector3.Normalize(to.At - from.At);
            // A quarter turn of way in the YZ plane: square to the back and still of length 1, but
            // only as long as the rings have X = 0.
            var up = new Vector3(0, way.Z, -way.Y);
            var root = Vector3.Lerp(from.At, to.At, share) + up * (float.Lerp(from.Up, to.Up, share) - Rooted);
            // The tip ends 0.34 above the skin and leans towards the tail. UnitX sends the thin
            // measure, 0.035, sideways, so the spike is a blade along the back.
            body.Add(
                Loft.Along(
                    [root, root + up * (0.34f + Rooted) - way * 0.16f],
                    along => (0.16f * (1.05f - along), 0.035f),
                    _ => share < 0.5f ? from.Bone : to.Bone,
                    4,
                    6,
                    Vector3.UnitX
                ),
                Gold,
                Finish.Enamel
            );
        }
    }

    private void AddHead(Wardrobe body)
    {
        var carved = new Pattern(Wood)
            .Add(spot => MathF.Max(MathF.Abs(spot.At.Y - 4.26f - 0.08f * MathF.Sin(spot.At.Z * 5)) - 0.022f, 3.2f - spot.At.Z), Dark)
            .Add(spot => spot.At.Y - 4.15f, Gold, 0.05f);
        AddTrunk(
            body,
            [
                (new(0, 4.30f, 2.72f), 0.16f, 0.16f, Bone.Head),
                (new(0, 4.42f, 2.98f), 0.34f, 0.32f, Bone.Head),
                (new(0, 4.38f, 3.35f), 0.30f, 0.27f, Bone.Head),
                (new(0, 4.28f, 3.80f), 0.22f, 0.18f, Bone.Head),
                (new(0, 4.28f, 4.15f), 0.20f, 0.17f, Bone.Head),
                (new(0, 4.26f, 4.32f), 0.10f, 0.08f, Bone.Head),
            ],
            carved,
            Finish.Leather,
            14
        );
        foreach (var side in new[] { Side.Right, Side.Left })
        {
            // The glowing spot has its own centre, about 0.065 outwards from Eye, so a change of
            // Eye must be repeated there.
            body.Add(
                Lathe.Turn(
                    Eye.On(side),
                    new Vector3(1, 0.3f, 0.5f).On(side),
                    [(0.085f, -0.04f), (0.085f, 0.02f), (0.05f, 0.05f), (0, 0.06f)],
                    Bone.Head,
                    16
                ),
                new Pattern(Gold).Add(
                    spot => Vector3.Distance(spot.At, new Vector3(0.325f, 4.58f, 3.27f).On(side)) - 0.055f,
                    Paint.Light(0xFFD25A, 0.8f)
                ),
                Finish.Enamel
            );
            // The brow hangs on Lid, whose joint is also Eye, so turning that bone slides it
            // around the eyeball instead of off it. Its radius of 0.125 clears the eyeball's
            // 0.085.
            body.Add(
                Lathe.Turn(
                    Eye.On(side),
                    new Vector3(-0.7f, 1, 0.25f).On(side),
                    [(0, -0.02f), (0.125f, -0.02f), (0.115f, 0.05f), (0.07f, 0.1f), (0, 0.12f)],
                    Lid.On(side),
                    16
                ),
                Wood,
                Finish.Leather
            );
            body.Add(
                Loft.Along(
                    [
                        new Vector3(0.16f, 4.66f, 2.95f).On(side),
                        new Vector3(0.30f, 4.95f, 2.60f).On(side),
                        new Vector3(0.26f, 5.25f, 2.10f).On(side),
                    ],
                    place => (0.085f * (1.06f - place), 0.085f * (1.06f - place)),
                    _ => Bone.Head,
                    10,
                    8
                ),
                Gold,
                Finish.Enamel
            );
            Strand.Hang(
                body,
                Bone.Head,
                [
                    new Vector3(0.12f, 4.30f, 4.24f).On(side),
                    new Vector3(0.5f, 4.10f, 4.35f).On(side),
                    new Vector3(0.85f, 3.70f, 4.05f).On(side),
                ],
                place => (0.035f * (1.1f - place), 0.035f * (1.1f - place)),
                Gold,
                Finish.Leather,
                links: 5,
                stiffness: 0.05f,
                gravity: 0.5f
            );
        }
    }

    /// Two spars with a sail between them.
    private void AddWing(Wardrobe body, Joints joints, Side side)
    {
        var root = joints[Wing].On(side);
        var bend = joints[WingTip].On(side);
        // bend is already mirrored, so this step must be too, or the left wing would turn back
        // across the body.
        var end = bend + new Vector3(2.9f, -0.3f, -0.9f).On(side);
        body.Add(
            Loft.Along([root, bend], place => (0.13f - 0.04f * place, 0.13f - 0.04f * place), _ => Wing.On(side), 5, 8),
            Wood,
            Finish.Leather
        );
        body.Add(
            Loft.Along([bend, end], place => (0.09f - 0.05f * place, 0.09f - 0.05f * place), _ => WingTip.On(side), 5, 8),
            Wood,
            Finish.Leather
        );
        // Gold seams lie at the multiples of 0.62 in |X|. At 1.25 the nearest is 0.01 away, less
        // than 0.012, so gold; at 1.30 it is 0.06 away, so sail.
        var cloth = new Pattern(Sail).Add(
            spot => MathF.Abs(MathF.Abs(spot.At.X) / 0.62f - MathF.Round(MathF.Abs(spot.At.X) / 0.62f)) * 0.62f - 0.012f,
            Gold
        );
        // Corners go round the sheet: along the spar, then back along the rear edge. The next
        // panel repeats the corner behind bend, so change both together to keep the sheets joined.
        Panel(
            [root, bend, bend + new Vector3(0.1f, -0.5f, -2.3f).On(side), root + new Vector3(0.1f, -0.4f, -1.9f).On(side)],
            Wing.On(side)
        );
        Panel(
            [
                bend,
                end,
                Vector3.Lerp(bend, end, 0.55f) + new Vector3(0, -0.4f, -1.7f).On(side),
                bend + new Vector3(0.1f, -0.5f, -2.3f).On(side),
            ],
            WingTip.On(side)
        );

        // Both faces are one closed body. With two separate sheets the edges would drift apart when the mesh is simplified for a distance.
        void Panel(Vector3[] corners, Bone bone)
        {
            ReadOnlySpan<float> steps = [0, 0.03f, 0.25f, 0.5f, 0.75f, 0.97f, 1];
            var cage = new Cage();
            var rings = new List<int[]>();
            foreach (var v in steps)
            {
                var ring = new List<Vector3>();
                foreach (var u in steps)
                    ring.Add(At(u, v, 1));
                // Goes back along the lower face, so that the fourteen points form one loop
                // without crossing.
                for (var i = steps.Length - 1; i >= 0; i--)
                    ring.Add(At(steps[i], v, -1));
                rings.Add(cage.AddRing(ring, bone));
            }
            // Mirroring reverses the winding, so the left wing takes the opposite flip. The caps
            // close opposite ends and therefore differ from each other too.
            cage.AddTube(BodyPart.Costume, rings, flip: side == Side.Left, detail: 2);
            cage.AddCap(BodyPart.Costume, rings[0], At(0.5f, 0, 0), bone, flip: side == Side.Right);
            cage.AddCap(BodyPart.Costume, rings[^1], At(0.5f, 1, 0), bone, flip: side == Side.Left);
            body.Add(cage, cloth, new Finish(0, 0));

            Vector3 At(float u, float v, float face)
            {
                // Is 1 in the middle and 0 at the rim. In the middle the faces lie at -0.2 + 0.04
                // and -0.2 - 0.04, so the sheet sags by 0.2 and is 0.08 thick, against 0.04 at the
                // rim.
                var inside = MathF.Sin(u * MathF.PI) * MathF.Sin(v * MathF.PI);
                return Vector3.Lerp(Vector3.Lerp(corners[0], corners[1], u), Vector3.Lerp(corners[3], corners[2], u), v)
                    + Vector3.UnitY * (face * (0.02f + 0.02f * inside) - 0.2f * inside);
            }
        }
    }
}
