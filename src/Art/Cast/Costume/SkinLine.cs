namespace Art.Cast;

/// A drawn line that follows the skin, such as a seam.
public static class SkinLine
{
    private const float Step = 0.008f;
    private const int Stretch = 8;

    /// Places near the skin of the standard build. The width changes from one end to the other, in metres.
    public static Region Through(IReadOnlyList<Vector3> places, float width, float endWidth = -1, bool closed = false)
    {
        var length = Enumerable.Range(0, places.Count - 1).Sum(i => Vector3.Distance(places[i], places[i + 1]));
        var count = Math.Max(6, (int)(length / Step));
        var line = Line.Through(places, count, closed).Select(place => HumanBody.StandardSkin.Nearest(place).Standard).ToArray();
        var end = endWidth < 0 ? width : endWidth;

        // The line is stored as short pieces, each with a ball around it, so that most spots need few comparisons.
        var stretches = Enumerable
            .Range(0, (count - 2) / Stretch + 1)
            .Select(i =>
            {
                var from = i * Stretch;
                var to = Math.Min(count - 1, from + Stretch);
                var centre = (line[from] + line[to]) / 2;
                return (
                    From: from,
                    To: to,
                    Centre: centre,
                    Radius: Enumerable.Range(from, to - from + 1).Max(k => Vector3.Distance(line[k], centre))
                );
            })
            .ToArray();

        var middle = line.Aggregate(Vector3.Zero, (sum, point) => sum + point) / count;
        var reach = line.Max(point => Vector3.Distance(point, middle));

        return spot =>
        {
            const float far = 0.02f;
            if (Vector3.Distance(spot.At, middle) > reach + width + far)
                return far;
            var best = far;
            foreach (var stretch in stretches)
            {
                if (Vector3.Distance(spot.At, stretch.Centre) - stretch.Radius - width > best)
                    continue;
                for (var i = stretch.From; i < stretch.To; i++)
                {
                    var link = line[i + 1] - line[i];
                    var along = Math.Clamp(Vector3.Dot(spot.At - line[i], link) / MathF.Max(link.LengthSquared(), 1e-9f), 0, 1);
                    var radius = float.Lerp(width, end, (i + along) / (count - 1)) / 2;
                    best = MathF.Min(best, Vector3.Distance(spot.At, line[i] + link * along) - radius);
                }
            }

            return best;
        };
    }
}
