namespace Engine.Navigation;

/// Shortens a route through gates to the straightest line.
internal static class Funnel
{
    /// Corners that are less than this many metres off a straight line are left out. Slanted walls have many, because they are made of
    /// cells.
    private const float Stray = 0.2f;

    /// Finds the shortest line from the start to the end, both included.
    public static void Pull(List<RouteStep> steps, Vector3 start, Vector3 end, List<Vector3> corners)
    {
        corners.Clear();
        corners.Add(start);
        var apex = start.FromAbove;
        var left = start.FromAbove;
        var right = start.FromAbove;
        var leftAt = 0;
        var rightAt = 0;
        for (var i = 1; i <= steps.Count; i++)
        {
            var (nextLeft, nextRight) = i < steps.Count ? (steps[i].Left, steps[i].Right) : (end.FromAbove, end.FromAbove);
            if (Turn(apex, right, nextRight) >= 0)
            {
                if (apex == right || Turn(apex, left, nextRight) < 0)
                {
                    right = nextRight;
                    rightAt = i;
                }
                else
                {
                    i = Corner(left, leftAt);
                    continue;
                }
            }
            if (Turn(apex, left, nextLeft) > 0)
                continue;
            if (apex == left || Turn(apex, right, nextLeft) > 0)
            {
                left = nextLeft;
                leftAt = i;
            }
            else
                i = Corner(right, rightAt);
        }
        if ((corners[^1] - end).FromAbove.HasLength || corners.Count == 1)
            corners.Add(end);
        LeaveOutStrays(corners);

        // Adds a corner where the route turns, and restarts the search from there.
        int Corner(Vector2 point, int at)
        {
            if (point != apex)
                corners.Add(point.OnGround with { Y = HeightAt(steps[Math.Min(at, steps.Count - 1)], point) });
            apex = point;
            left = point;
            right = point;
            leftAt = at;
            rightAt = at;
            return at;
        }
    }

    private static float HeightAt(in RouteStep step, Vector2 point) =>
        step.Tile.HeightAt(step.Patch, Inside(step.Tile.Patches.Outlines[step.Patch], point));

    private static Vector2 Inside(Rect outline, Vector2 point) =>
        Vector2.Clamp(point, outline.Min + new Vector2(0.01f), outline.Max - new Vector2(0.01f));

    /// Positive when the second point lies to the left of the first, as seen from the apex.
    private static float Turn(Vector2 apex, Vector2 one, Vector2 other) =>
        (one.X - apex.X) * (other.Y - apex.Y) - (one.Y - apex.Y) * (other.X - apex.X);

    private static void LeaveOutStrays(List<Vector3> corners)
    {
        var kept = 1;
        for (var (i, last) = (1, 0); i < corners.Count - 1; i++)
        {
            if (IsStraight(corners, corners[kept - 1], last + 1, i))
                continue;
            corners[kept++] = corners[i];
            last = i;
        }
        corners[kept++] = corners[^1];
        corners.RemoveRange(kept, corners.Count - kept);
    }

    /// Whether all corners from one to another lie on the line to the next corner.
    private static bool IsStraight(List<Vector3> corners, Vector3 from, int first, int last)
    {
        var way = corners[last + 1].FromAbove - from.FromAbove;
        var length = way.Length();
        if (length < Stray)
            return false;
        for (var i = first; i <= last; i++)
        {
            var aside = corners[i].FromAbove - from.FromAbove;
            if (MathF.Abs(way.X * aside.Y - way.Y * aside.X) > Stray * length || Vector2.Dot(way, aside) < 0)
                return false;
        }
        return true;
    }
}
