namespace Engine.Navigation;

/// Searches for the cheapest route: from room to room first, then from patch to patch through these rooms.
internal sealed class RouteSearch(BakedGround ground, float[] costs)
{
    /// The search ends after this many nodes and returns the route so far.
    private const int MostNodes = 30_000;

    /// The width in metres of the searched area on each side of the straight line. The line's length is added. Without the limit, the
    /// search for somebody on a pole would go through the whole city, and bake it.
    private const float Detour = 128;

    private readonly PriorityQueue<(GroundTile Tile, int Node), float> _open = new(1024);
    private readonly float _least = costs.Min();
    private int _search;
    private bool _seesRooms;
    private Areas _areas;
    private Vector2 _target;
    private Rect _around;

    /// Returns whether the end was reached. The steps lead from the first patch to the last, or to the one nearest to the end.
    public bool Find(in GroundSpot from, in GroundSpot to, Areas areas, List<RouteStep> steps)
    {
        _areas = areas;
        _target = to.Point.FromAbove;
        var start = from.Point.FromAbove;
        var room = new Vector2(Detour + Vector2.Distance(start, _target));
        _around = new(Vector2.Min(start, _target) - room, Vector2.Max(start, _target) + room);
        var way = _search + 1;
        Search(seesRooms: true, from.Tile, from.Tile.RoomOf[from.Patch], start, to.Tile, to.Tile.RoomOf[to.Patch], out var last);
        for (var at = last; at.Tile is not null; at = Before(at))
            at.Tile.Rooms.Visits[at.Node].OnWayOf = way;

        var isComplete = Search(seesRooms: false, from.Tile, from.Patch, start, to.Tile, to.Patch, out last);
        steps.Clear();
        for (var at = last; at.Tile is not null; at = Before(at))
        {
            ref readonly var visit = ref at.Tile.Patches.Visits[at.Node];
            steps.Add(new(at.Tile, at.Node, visit.Left, visit.Right));
        }
        steps.Reverse();
        return isComplete;
    }

    private GroundGraph GraphOf(GroundTile tile) => _seesRooms ? tile.Rooms : tile.Patches;

    private (GroundTile Tile, int Node) Before((GroundTile Tile, int Node) at)
    {
        ref readonly var visit = ref GraphOf(at.Tile).Visits[at.Node];
        return (visit.FromTile!, visit.FromNode);
    }

    private bool Search(
        bool seesRooms,
        GroundTile fromTile,
        int from,
        Vector2 start,
        GroundTile toTile,
        int to,
        out (GroundTile Tile, int Node) nearest
    )
    {
        _seesRooms = seesRooms;
        _search++;
        _open.Clear();
        GraphOf(fromTile).Visits[from] = new() { Search = _search, Point = start };
        _open.Enqueue((fromTile, from), 0);

        nearest = (fromTile, from);
        var distance = float.PositiveInfinity;
        for (var looked = 0; looked < MostNodes && _open.TryDequeue(out var at, out _); )
        {
            var graph = GraphOf(at.Tile);
            ref var visit = ref graph.Visits[at.Node];
            if (visit.IsDone)
                continue;
            visit.IsDone = true;
            looked++;
            if (at == (toTile, to))
            {
                nearest = at;
                return true;
            }
            var left = Vector2.DistanceSquared(graph.Outlines[at.Node].Nearest(_target), _target);
            if (left < distance)
            {
                nearest = at;
                distance = left;
            }
            Spread(at.Tile, graph, at.Node, visit);
        }
        return false;
    }

    private void Spread(GroundTile tile, GroundGraph graph, int node, in Visit visit)
    {
        foreach (ref readonly var link in graph.Links[node])
            Enter(tile, node, graph.Areas[node], visit, link, tile);
        if (_seesRooms)
        {
            if (!_around.Contains(tile.Corner))
                return;
            ground.Open(tile);
        }
        for (var side = 0; side < 4; side++)
        {
            var next = tile.Neighbours[side];
            if (next is null)
                continue;
            foreach (ref readonly var link in graph.Borders[side][node])
                Enter(tile, node, graph.Areas[node], visit, link, next);
        }
    }

    private void Enter(GroundTile tile, int node, int area, in Visit visit, in Link link, GroundTile next)
    {
        var graph = GraphOf(next);
        ref var known = ref graph.Visits[link.To];
        if (known.Search == _search && known.IsDone || !_areas.Has(graph.Areas[link.To]))
            return;
        if (!_seesRooms && next.Rooms.Visits[next.RoomOf[link.To]].OnWayOf != _search - 1)
            return;
        var point = Crossing(visit.Point, link.Left, link.Right);
        var cost = visit.Cost + Vector2.Distance(visit.Point, point) * costs[area];
        if (known.Search == _search && known.Cost <= cost)
            return;
        known = new()
        {
            Search = _search,
            Cost = cost,
            Point = point,
            FromTile = tile,
            FromNode = node,
            Left = link.Left,
            Right = link.Right,
        };
        _open.Enqueue((next, link.To), cost + Vector2.Distance(point, _target) * _least);
    }

    /// The point where the straight line to the target crosses a gate, or the nearer end of the gate.
    private Vector2 Crossing(Vector2 from, Vector2 left, Vector2 right)
    {
        var way = _target - from;
        var across = right - left;
        var spread = way.X * across.Y - way.Y * across.X;
        if (MathF.Abs(spread) < 1e-6f)
            return Vector2.DistanceSquared(from, left) < Vector2.DistanceSquared(from, right) ? left : right;
        var share = ((left.X - from.X) * way.Y - (left.Y - from.Y) * way.X) / spread;
        return Vector2.Lerp(left, right, share.Clamped01);
    }
}
