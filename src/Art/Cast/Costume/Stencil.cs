namespace Art.Cast;

/// Flat shapes for drawing on cloth. They return metres to the shape, negative inside.
public static class Stencil
{
    public static float Line(Vector2 at, Vector2 from, Vector2 to, float width)
    {
        var line = to - from;
        var along = Math.Clamp(Vector2.Dot(at - from, line) / line.LengthSquared(), 0, 1);
        return Vector2.Distance(at, from + line * along) - width / 2;
    }

    /// A star of four long points.
    public static float Star(Vector2 at, Vector2 centre, float radius)
    {
        var x = MathF.Abs(at.X - centre.X);
        var y = MathF.Abs(at.Y - centre.Y);
        return MathF.Min(x + y * 3.2f, x * 3.2f + y) * 0.55f - radius * 0.55f;
    }

    public static float Disc(Vector2 at, Vector2 centre, float radius) => Vector2.Distance(at, centre) - radius;

    public static float Box(Vector2 at, Vector2 centre, float width, float height) =>
        MathF.Max(MathF.Abs(at.X - centre.X) - width / 2, MathF.Abs(at.Y - centre.Y) - height / 2);

    /// Stars joined by thin lines.
    public static Func<Vector2, float> Constellation(float thread, params (float X, float Y, float Size)[] stars) =>
        at =>
        {
            var best = 1f;
            for (var i = 0; i < stars.Length; i++)
            {
                var place = new Vector2(stars[i].X, stars[i].Y);
                best = MathF.Min(best, Star(at, place, stars[i].Size));
                if (i > 0)
                    best = MathF.Min(best, Line(at, place, new Vector2(stars[i - 1].X, stars[i - 1].Y), thread));
            }

            return best;
        };
}
