namespace Art.Cast;

/// Joins the rings of torso, limbs and head into one cage without a seam.
public static class BodyCage
{
    private static readonly (TrunkRing Ring, SkinWeights Weights)[] Torso =
    [
        //    front   side   back   width  front  back  square
        (new(0.990f, 0.995f, 0.985f, 0.164f, 0.096f, 0.120f, 2.3f), Bone.Hips),
        (new(1.055f, 1.062f, 1.060f, 0.146f, 0.094f, 0.098f, 2.3f), SkinWeights.Mix(Bone.Hips, Bone.Spine, 0.45f)),
        (new(1.130f, 1.135f, 1.135f, 0.130f, 0.090f, 0.080f, 2.3f), SkinWeights.Mix(Bone.Spine, Bone.Chest, 0.35f)),
        (new(1.215f, 1.225f, 1.225f, 0.143f, 0.102f, 0.092f, 2.3f), SkinWeights.Mix(Bone.Chest, Bone.UpperChest, 0.15f)),
        (new(1.300f, 1.305f, 1.305f, 0.166f, 0.117f, 0.112f, 2.4f), SkinWeights.Mix(Bone.Chest, Bone.UpperChest, 0.65f)),
        (new(1.360f, 1.376f, 1.370f, 0.180f, 0.126f, 0.124f, 2.5f), Bone.UpperChest),
        (new(1.410f, 1.430f, 1.425f, 0.184f, 0.130f, 0.128f, 2.6f), Bone.UpperChest),
        (new(1.460f, 1.488f, 1.480f, 0.188f, 0.112f, 0.120f, 2.5f), Bone.UpperChest),
        (new(1.502f, 1.538f, 1.532f, 0.186f, 0.074f, 0.098f, 2.4f), Bone.UpperChest),
        (new(1.530f, 1.572f, 1.580f, 0.100f, 0.046f, 0.084f, 2.2f), SkinWeights.Mix(Bone.UpperChest, Bone.Neck, 0.35f)),
        (new(1.562f, 1.598f, 1.612f, 0.064f, 0.040f, 0.076f, 2.0f), SkinWeights.Mix(Bone.UpperChest, Bone.Neck, 0.8f)),
    ];

    private const int ArmpitRow = 5;
    private const int ShoulderRow = 8;

    public static Cage Create(Joints joints)
    {
        var cage = new Cage();
        var rings = Torso
            .Select(
                (entry, row) =>
                    cage.AddRing(
                        Enumerable.Range(0, TrunkRing.Columns).Select(column => OnTorso(joints, entry.Ring, row, column)),
                        entry.Weights
                    )
            )
            .ToArray();

        AddTorsoFaces(cage, rings);
        HeadCage.Add(cage, joints, rings[^1]);
        foreach (var side in new[] { Side.Right, Side.Left })
            ArmCage.Add(cage, joints, side, ArmHole(cage, rings, side));
        LegCage.AddBoth(cage, joints, rings[0]);
        return cage;
    }

    private static Vector3 OnTorso(Joints joints, TrunkRing ring, int row, int column)
    {
        var build = joints.Build;
        var point = ring.Point(column, TrunkRing.TorsoColumns);
        var girth = row switch
        {
            0 => build.Hips,
            1 => (build.Hips + build.Waist) / 2,
            2 => build.Waist,
            3 => (build.Waist + build.Ribs) / 2,
            < 9 => build.Ribs,
            _ => build.Neck,
        };
        var width = row is >= ArmpitRow and <= ShoulderRow ? girth + (build.Shoulders - girth) * Math.Abs(point.X) / ring.Width : girth;
        var belly =
            point.Z > 0 && row is >= 1 and <= 4
                ? build.Belly * 0.07f * MathF.Sin((row - 0.3f) / 4.2f * MathF.PI) * point.Z / ring.Front
                : 0;
        return new Vector3(point.X * width * joints.Scale, joints.TorsoHeight(point.Y), (point.Z * girth + belly) * joints.Scale);
    }

    private static void AddTorsoFaces(Cage cage, int[][] rings)
    {
        // The trunk comes in three parts: the shirt below the arms, then front and back panels between them, then the neck.
        cage.AddTube(BodyPart.Torso, rings[..(ArmpitRow + 1)]);
        var beside = rings[ArmpitRow..(ShoulderRow + 1)];
        cage.AddTube(BodyPart.Torso, beside.Select(ring => (int[])[.. ring[13..], .. ring[..4]]).ToArray(), closed: false);
        cage.AddTube(BodyPart.Torso, beside.Select(ring => ring[5..12]).ToArray(), closed: false);
        cage.AddTube(BodyPart.Torso, rings[ShoulderRow..]);
    }

    /// The ten points around the missing faces, from the armpit backwards and over the top.
    private static int[] ArmHole(Cage cage, int[][] rings, Side side)
    {
        (int Column, int Row)[] around = [(4, 5), (5, 5), (5, 6), (5, 7), (5, 8), (4, 8), (3, 8), (3, 7), (3, 6), (3, 5)];
        return around
            .Select(place =>
            {
                var column = side == Side.Right ? place.Column : TrunkRing.Columns - place.Column;
                var point = rings[place.Row][column];
                var pull = place.Row == ArmpitRow ? 0.25f : 0.4f;
                cage.Weights[point] = new SkinWeights(
                    Bone.UpperChest,
                    1 - pull,
                    Bone.RightShoulder.On(side),
                    pull / 2,
                    Bone.RightArmpit.On(side),
                    pull / 2
                );
                return point;
            })
            .ToArray();
    }
}
