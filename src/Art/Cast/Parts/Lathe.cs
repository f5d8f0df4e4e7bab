namespace Art.Cast;

/// A shape turned around an axis: hats, spools, thrusters, cups.
public static class Lathe
{
    /// Rotates an outline around the axis. Its points are the distance from the axis and the height along it, in metres, from one end to
    /// the other.
    public static Cage Turn(
        Vector3 centre,
        Vector3 axis,
        (float Radius, float Height)[] outline,
        SkinWeights weights,
        int sides = 24,
        Func<Vector3, Vector3>? bend = null,
        float detail = 1
    )
    {
        var cage = new Cage();
        AddTo(cage, centre, axis, outline, weights, sides, bend, detail);
        return cage;
    }

    public static void AddTo(
        Cage cage,
        Vector3 centre,
        Vector3 axis,
        (float Radius, float Height)[] outline,
        SkinWeights weights,
        int sides = 24,
        Func<Vector3, Vector3>? bend = null,
        float detail = 1
    )
    {
        axis = Vector3.Normalize(axis);
        var first = Vector3.Normalize(Vector3.Cross(MathF.Abs(axis.X) > 0.9f ? Vector3.UnitZ : Vector3.UnitX, axis));
        var second = Vector3.Cross(axis, first);
        bend ??= point => point;
        var loops = outline
            .Select(place =>
                cage.AddRing(
                    Enumerable
                        .Range(0, sides)
                        .Select(side =>
                        {
                            var (sin, cos) = MathF.SinCos(side * MathF.Tau / sides);
                            return centre + bend(axis * place.Height + (first * cos + second * sin) * MathF.Max(place.Radius, 0.0004f));
                        }),
                    weights
                )
            )
            .ToList();
        cage.AddTube(BodyPart.Costume, loops, detail: detail);
    }

    /// A ring like a tyre.
    public static (float, float)[] Tyre(float radius, float width, float thickness, int steps = 10) =>
        Enumerable
            .Range(0, steps + 1)
            .Select(i =>
            {
                var (sin, cos) = MathF.SinCos(i * MathF.Tau / steps);
                return (radius - cos * thickness, -sin * width);
            })
            .ToArray();
}
