namespace Art.City;

/// All lanes of the town. Cars drive straight on wherever possible, and turn right where a road ends at another. So cars with a green light
/// never cross each other's path.
public static class Lanes
{
    public static readonly IReadOnlyList<Lane> All = Build();

    static List<Lane> Build()
    {
        var along = new List<(Road Road, Lane Lane, Crossing From, float Aside)>();
        foreach (var road in Road.All)
            for (var i = road.HasRailway && road.Lanes > 1 ? 1 : 0; i < road.Lanes; i++)
            {
                Add(1, road.From, road.To);
                Add(-1, road.To, road.From);

                void Add(int side, Crossing from, Crossing to)
                {
                    var aside = Road.Aside(i + 0.5f) + (road.HasRailway ? Railway.Berth : 0);
                    Vector2 a = Flat(road.Frame.Point(side * aside, 0, 0));
                    Vector2 b = Flat(road.Frame.Point(side * aside, 0, road.Length));
                    if (side < 0)
                        (a, b) = (b, a);
                    along.Add((road, new Lane(a, b, (a + b) / 2) { Crossing = to, IsAvenue = road.IsAvenue }, from, aside));
                }
            }

        var all = along.ConvertAll(entry => entry.Lane);
        var detours = new List<Lane>();
        var leaving = along.ToLookup(entry => entry.From);
        foreach (var (road, lane, _, aside) in along)
        {
            var roads = leaving[lane.Crossing].Select(entry => entry.Road).Distinct().Count();
            var others = leaving[lane.Crossing].Where(entry => entry.Road != road).ToArray();
            var ahead = Best(others.Where(entry => Vector2.Dot(entry.Lane.Way, lane.Way) > 0.7f));
            var right = IsOutermost() ? Best(others.Where(entry => Cross(lane.Way, entry.Lane.Way) < -0.7f)) : null;
            var left = Best(others.Where(entry => Cross(lane.Way, entry.Lane.Way) > 0.7f));
            Lane?[] next = roads switch
            {
                2 => [ahead ?? right ?? left ?? Best(others)],
                3 => [ahead, right ?? (ahead == null ? Best(others.Where(entry => Cross(lane.Way, entry.Lane.Way) < -0.7f)) : null)],
                _ => [ahead],
            };
            lane.HasLights = roads > 2;
            lane.Next = [.. next.OfType<Lane>().Select(to => Turn(lane, to))];
            all.AddRange(lane.Next);
            lane.Detours =
            [
                .. new[] { Best(others.Where(entry => Cross(lane.Way, entry.Lane.Way) < -0.7f)), left }
                    .OfType<Lane>()
                    .Except(next)
                    .Select(to => Turn(lane, to!)),
            ];
            detours.AddRange(lane.Detours);

            Lane? Best(IEnumerable<(Road Road, Lane Lane, Crossing From, float Aside)> ways) =>
                ways.OrderBy(way => Math.Abs(way.Aside - aside)).FirstOrDefault().Lane;
            bool IsOutermost() => aside + 0.1f > Road.Aside(road.Lanes - 0.5f);
        }
        all.AddRange(detours);
        for (var i = 0; i < all.Count; i++)
            all[i].Index = i;
        foreach (var turns in all.Where(lane => lane.IsTurn).GroupBy(turn => turn.Next[0]))
        foreach (var turn in turns)
            turn.Rivals = [.. turns.Where(other => other != turn)];
        return all;
    }

    static Lane Turn(Lane from, Lane to)
    {
        Vector2 a = from.End;
        Vector2 b = to.Start;
        // A turn bends at the point where both lines meet. Parallel lines have no such point, so the middle is used.
        var cross = Cross(from.Way, to.Way);
        var bend = Math.Abs(cross) > 0.3f ? a + from.Way * (Cross(b - a, to.Way) / cross) : (a + b) / 2;
        return new(a, b, bend)
        {
            IsTurn = true,
            Next = [to],
            Crossing = from.Crossing,
            IsAvenue = from.IsAvenue,
        };
    }

    static float Cross(Vector2 a, Vector2 b) => a.X * b.Y - a.Y * b.X;

    static Vector2 Flat(Vector3 p) => new(p.X, p.Z);
}
