namespace Art.Cast;

/// A band or rope that runs over the skin.
public static class Strap
{
    /// A strap along a line. Its width lies on the skin, its thickness is perpendicular to it, and the lift keeps it above the cloth below.
    /// All in metres.
    public static Cage Along(
        Skin skin,
        IReadOnlyList<Vector3> line,
        float width,
        float thickness,
        float lift = 0,
        bool closed = false,
        int sides = 6,
        float step = 0.02f
    )
    {
        var length = 0f;
        for (var i = 0; i + 1 < line.Count; i++)
            length += Vector3.Distance(line[i], line[i + 1]);
        if (closed)
            length += Vector3.Distance(line[^1], line[0]);
        var count = Math.Max(4, (int)(length / step));
        var touches = Line.Through(line, count, closed).Select(skin.Nearest).ToArray();

        var cage = new Cage();
        var loops = new List<int[]>();
        for (var i = 0; i < count; i++)
        {
            var (before, after) = closed ? ((i + count - 1) % count, (i + 1) % count) : (Math.Max(i - 1, 0), Math.Min(i + 1, count - 1));
            var touch = touches[i];
            var along = Vector3.Normalize(touches[after].Standard - touches[before].Standard);
            var across = Vector3.Normalize(Vector3.Cross(touch.Normal, along));
            loops.Add(
                Enumerable
                    .Range(0, sides)
                    .Select(side =>
                    {
                        var (sin, cos) = MathF.SinCos((side + 0.5f) * MathF.Tau / sides);
                        var offset = across * Rounded(sin) * width / 2;
                        var height = lift + thickness * (0.5f + 0.5f * Rounded(cos));
                        return cage.Add(
                            touch.Standard + offset + touch.Normal * height,
                            touch.Weights,
                            touch.OnBuild + offset * skin.Scale + touch.BuildNormal * height
                        );
                    })
                    .ToArray()
            );
        }

        if (closed)
            loops.Add(loops[0]);
        cage.AddTube(BodyPart.Costume, loops, flip: true);
        return cage;
    }

    /// A line around the trunk at a height, a little lower in front.
    public static Vector3[] Waist(float height, float drop = 0.01f) =>
        Enumerable
            .Range(0, 12)
            .Select(i =>
            {
                var (sin, cos) = MathF.SinCos(i * MathF.Tau / 12);
                return new Vector3(sin * 0.15f, height - cos * drop, cos * 0.10f - 0.005f);
            })
            .ToArray();

    private static float Rounded(float value) => MathF.Sign(value) * MathF.Sqrt(MathF.Abs(value));
}
