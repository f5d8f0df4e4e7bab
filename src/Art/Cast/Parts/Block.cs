namespace Art.Cast;

/// A box with rounded edges.
public static class Block
{
    public static Cage Cut(
        Vector3 centre,
        Vector3 size,
        SkinWeights weights,
        float bevel = 0.01f,
        Quaternion? turn = null,
        Func<Vector3, Vector3>? bend = null,
        float detail = 1
    )
    {
        var cage = new Cage();
        AddTo(cage, centre, size, weights, bevel, turn, bend, detail);
        return cage;
    }

    /// Use one round of smoothing: the inner lines keep the flat sides flat.
    public static void AddTo(
        Cage cage,
        Vector3 centre,
        Vector3 size,
        SkinWeights weights,
        float bevel = 0.01f,
        Quaternion? turn = null,
        Func<Vector3, Vector3>? bend = null,
        float detail = 1
    )
    {
        var points = new Dictionary<(int, int, int), int>();
        (Vector3 Right, Vector3 Up, Vector3 Out)[] faces =
        [
            (Vector3.UnitX, Vector3.UnitY, Vector3.UnitZ),
            (-Vector3.UnitX, Vector3.UnitY, -Vector3.UnitZ),
            (-Vector3.UnitZ, Vector3.UnitY, Vector3.UnitX),
            (Vector3.UnitZ, Vector3.UnitY, -Vector3.UnitX),
            (Vector3.UnitX, -Vector3.UnitZ, Vector3.UnitY),
            (Vector3.UnitX, Vector3.UnitZ, -Vector3.UnitY),
        ];
        foreach (var (right, up, outwards) in faces)
            cage.AddTube(
                BodyPart.Costume,
                Enumerable
                    .Range(0, 4)
                    .Select(row =>
                        Enumerable.Range(0, 4).Select(column => Point(right * Step(column) + up * Step(row) + outwards * 2)).ToArray()
                    )
                    .ToArray(),
                closed: false,
                detail: detail
            );

        int Point(Vector3 step)
        {
            var key = ((int)step.X, (int)step.Y, (int)step.Z);
            if (points.TryGetValue(key, out var known))
                return known;
            var place = new Vector3(Along(step.X, size.X), Along(step.Y, size.Y), Along(step.Z, size.Z));
            place = bend?.Invoke(place) ?? place;
            return points[key] = cage.Add(centre + Vector3.Transform(place, turn ?? Quaternion.Identity), weights);
        }

        float Along(float step, float length) =>
            MathF.Sign(step) * (length / 2 - (MathF.Abs(step) < 2 ? MathF.Min(bevel, length * 0.3f) : 0));
        static int Step(int index) =>
            index switch
            {
                0 => -2,
                1 => -1,
                2 => 1,
                _ => 2,
            };
    }
}
