namespace Art.Cast;

/// Ears and hair.
public static class HeadKit
{
    public static void AddEars(Wardrobe wearer, Pattern skin)
    {
        foreach (var side in new[] { Side.Right, Side.Left })
        {
            var centre = new Vector3(0.0775f, 1.7420f, -0.006f).On(side);
            var outwards = Vector3.Normalize(new Vector3(0.86f, 0.02f, 0.30f)).On(side);
            var up = Vector3.Normalize(new Vector3(0.12f, 1, -0.16f)).On(side);
            wearer.Add(
                Loft.Along(
                    [centre - up * 0.029f, centre - up * 0.010f, centre + up * 0.012f, centre + up * 0.030f],
                    place => (0.006f + 0.0125f * MathF.Sin(0.4f + place * 2.2f), 0.0075f),
                    _ => Bone.Head,
                    8,
                    8,
                    outwards
                ),
                skin,
                Finish.Cloth
            );
        }
    }

    /// Adds a curved band in front of the face: a visor or goggles. The angles are in degrees from the nose to the right; the half heights
    /// are for both ends.
    public static void AddVisor(
        Wardrobe wearer,
        Pattern glass,
        float height,
        float from,
        float to,
        Func<float, float> halfHeight,
        float slope = 0.08f,
        float clearance = 0.010f,
        float detail = 2
    )
    {
        var line = Enumerable
            .Range(0, 9)
            .Select(i =>
            {
                var (sin, cos) = MathF.SinCos(float.Lerp(from, to, i / 8f) * MathF.PI / 180);
                return new Vector3(
                    sin * (0.0765f + clearance),
                    height + slope * MathF.Abs(sin) * 0.08f,
                    cos * (0.104f + clearance) + 0.004f
                );
            })
            .ToArray();
        var start = Vector3.Normalize(line[0] with { Y = 0 });
        wearer.Add(
            Loft.Along(line, place => (halfHeight(place), 0.0055f), _ => Bone.Head, 26, 8, start, detail, flat: true),
            glass,
            Finish.Enamel
        );
    }

    /// Adds hair as a cap, down to the given line. Locks are added separately.
    public static void AddCap(Wardrobe wearer, Region hairline, Pattern pattern, float thickness = 0.014f, int smoothing = 6) =>
        wearer.Add(
            Garment.Cut(
                wearer,
                hairline.And(spot => spot.Part == BodyPart.Head ? -1 : 1),
                at => thickness * (0.35f + 0.65f * Math.Clamp((at.Y - 1.74f) / 0.08f, 0, 1)),
                pattern,
                new Finish(0.25f),
                smoothing
            )
        );

    /// The edge of the hair: above the brow in front, down to the nape behind.
    public static Region Hairline(float forehead = 1.822f, float nape = 1.690f, float sideburn = 1.735f) =>
        spot =>
        {
            var back = Math.Clamp((0.055f - spot.At.Z) / 0.13f, 0, 1);
            var side = MathF.Exp(-MathF.Pow((spot.At.Z - 0.012f) / 0.022f, 2));
            var line = float.Lerp(forehead, nape, MathF.Pow(back, 0.8f));
            return float.Lerp(line, MathF.Min(line, sideburn), side) - spot.At.Y;
        };

    /// Adds thick, tapered locks, each along its own line of places.
    public static void AddLocks(Wardrobe wearer, Pattern pattern, float width, float thickness, params Vector3[][] locks)
    {
        var cage = new Cage();
        foreach (var line in locks)
        {
            var outwards = Vector3.Normalize(line[0] - new Vector3(0, 1.76f, 0));
            Loft.AddTo(cage, line, Loft.Lock(width, thickness), _ => Bone.Head, 9, 8, outwards);
        }

        wearer.Add(cage, pattern, new Finish(0.25f));
    }
}
