namespace Art.Cast;

/// A tube along a line in space: locks of hair, hooks, poles, tentacles.
public static class Loft
{
    /// Half the width and half the thickness, for a place from 0 to 1 along the line.
    public delegate (float Width, float Thickness) Profile(float place);

    /// A tube along a line. `up` is the direction of the thin side at the start. `flat` makes a band with square edges.
    public static Cage Along(
        IReadOnlyList<Vector3> line,
        Profile profile,
        Func<float, SkinWeights> weights,
        int rings = 8,
        int sides = 8,
        Vector3? up = null,
        float detail = 1,
        float twist = 0,
        bool flat = false
    )
    {
        var cage = new Cage();
        AddTo(cage, line, profile, weights, rings, sides, up, detail, twist, flat);
        return cage;
    }

    public static void AddTo(
        Cage cage,
        IReadOnlyList<Vector3> line,
        Profile profile,
        Func<float, SkinWeights> weights,
        int rings = 8,
        int sides = 8,
        Vector3? up = null,
        float detail = 1,
        float twist = 0,
        bool flat = false
    )
    {
        var path = Line.Through(line, rings);
        var normal = up ?? Vector3.UnitY;
        var loops = new List<int[]>();
        for (var i = 0; i < rings; i++)
        {
            var place = (float)i / (rings - 1);
            var along = Vector3.Normalize(path[Math.Min(i + 1, rings - 1)] - path[Math.Max(i - 1, 0)]);
            var across = Vector3.Cross(normal, along);
            if (across.LengthSquared() < 1e-6f)
                across = Vector3.Cross(MathF.Abs(along.X) > 0.9f ? Vector3.UnitZ : Vector3.UnitX, along);
            across = Vector3.Normalize(across);
            normal = Vector3.Normalize(Vector3.Cross(along, across));

            var (width, thickness) = profile(place);
            var turned = twist * place * MathF.PI / 180;
            var wide = across * MathF.Cos(turned) + normal * MathF.Sin(turned);
            var high = normal * MathF.Cos(turned) - across * MathF.Sin(turned);
            loops.Add(
                cage.AddRing(
                    Enumerable
                        .Range(0, sides)
                        .Select(side =>
                        {
                            var (sin, cos) = MathF.SinCos((side + (flat ? 0.5f : 0)) * MathF.Tau / sides);
                            if (flat)
                            {
                                sin = Boxy(sin);
                                cos = Boxy(cos);
                            }
                            return path[i] + wide * sin * width + high * cos * thickness;
                        }),
                    weights(place)
                )
            );
        }

        cage.AddTube(BodyPart.Costume, loops, flip: true, detail: detail);
        cage.AddCap(BodyPart.Costume, [.. loops[0].Reverse()], path[0], weights(0), flip: true, detail: detail);
        cage.AddCap(BodyPart.Costume, loops[^1], path[^1], weights(1), flip: true, detail: detail);
    }

    private static float Boxy(float value) => MathF.Sign(value) * MathF.Pow(MathF.Abs(value), 0.35f);

    public static Profile Even(float radius) => _ => (radius, radius);

    /// The profile of a lock: full in the first half, then narrowing to a point.
    public static Profile Lock(float width, float thickness) =>
        place =>
        {
            var size =
                MathF.Sqrt(MathF.Max(0.0004f, 1 - MathF.Pow(place, 2.4f)))
                * (0.75f + 0.25f * MathF.Sin(MathF.Min(1, place * 2.5f) * MathF.PI / 2));
            return (width * size, thickness * size);
        };
}
