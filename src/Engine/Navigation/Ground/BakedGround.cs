using System.Collections.Concurrent;
using Engine.Physics;

namespace Engine.Navigation;

/// The walkable ground for one kind of walker. Each tile is baked on first use, and again after colliders were added or removed there.
internal sealed class BakedGround(WalkerKind walker, Layers obstacles)
{
    /// Metres. A point this close to its patch's edge may belong to the next patch.
    private const float EdgeWidth = 0.001f;
    private const int MostCrossed = 10_000;

    /// Square metres. Smaller ground without connections is the top of a thing, such as a planter. No route begins or ends there.
    private const float SmallestGround = 50;

    /// Metres to each side within which tiles are baked as fast as one thread can. This is as far as a `RouteSearch` for an unreachable
    /// target goes. Tiles beyond are baked slowly: all of them at once would slow the game down for half a minute.
    private const float Soon = 208;
    private const int TilesSoon = 6;
    private const int UpdatesToRest = 10;

    private readonly Dictionary<(int X, int Z), GroundTile> _tiles = [];
    private readonly List<(float Distance, int X, int Z)> _missing = [];
    private readonly ConcurrentDictionary<Vector3[], Plane[]> _hulls = [];

    /// Idle bakers, each with megabytes of buffers. One is kept while far tiles are baked, and none when all tiles are.
    private readonly ConcurrentBag<TileBaker> _bakers = [];

    /// Tiles that are being baked in the background. All are dropped if anything changes there.
    private readonly List<GroundTile> _ahead = [];
    private Task _baking = Task.CompletedTask;
    private int _rest;

    /// Whether every tile that BakeAhead was called for is baked.
    public bool IsWhole { get; private set; }

    private static ColliderSet Colliders => Current.Physics.Colliders;

    public static (int X, int Z) TileAt(Vector2 point) =>
        ((int)MathF.Floor(point.X / GroundTile.Width), (int)MathF.Floor(point.Y / GroundTile.Width));

    public float Climb { get; } = MathF.Max(walker.StepHeight, GroundTile.Cell * MathF.Tan(float.Radians(walker.SteepestSlope))) + 0.01f;

    public GroundTile Tile((int X, int Z) at)
    {
        if (_tiles.TryGetValue(at, out var tile))
            return tile;
        Bake([at]);
        return _tiles[at];
    }

    /// Connects a tile with all its neighbours, which are baked if necessary.
    public GroundTile Open(GroundTile tile)
    {
        for (var side = 0; side < 4; side++)
            if (tile.Neighbours[side] is null)
                Join(tile, side, Tile(Beside(tile, (Side)side)));
        return tile;
    }

    private static (int X, int Z) Beside(GroundTile tile, Side side) =>
        side switch
        {
            Side.Right => (tile.X + 1, tile.Z),
            Side.Far => (tile.X, tile.Z + 1),
            Side.Left => (tile.X - 1, tile.Z),
            _ => (tile.X, tile.Z - 1),
        };

    private void Join(GroundTile tile, int side, GroundTile next)
    {
        if (side < 2)
            GroundTile.Join(tile, next, (Side)side, Climb);
        else
            GroundTile.Join(next, tile, (Side)(side - 2), Climb);
    }

    /// Adds a tile that was baked in the background, and connects it to existing neighbours. Otherwise a search would have to connect
    /// hundreds in one update.
    private void Take(GroundTile tile)
    {
        if (!_tiles.TryAdd((tile.X, tile.Z), tile))
            return;
        for (var side = 0; side < 4; side++)
            if (_tiles.TryGetValue(Beside(tile, (Side)side), out var next))
                Join(tile, side, next);
    }

    /// Whether all tiles within a rectangle are baked.
    public bool Has(Rect area)
    {
        var first = TileAt(area.Min);
        var last = TileAt(area.Max);
        for (var z = first.Z; z <= last.Z; z++)
        for (var x = first.X; x <= last.X; x++)
            if (!_tiles.ContainsKey((x, z)))
                return false;
        return true;
    }

    /// Bakes all missing tiles within a rectangle, on all processors.
    public void Bake(Rect area)
    {
        var first = TileAt(area.Min);
        var last = TileAt(area.Max);
        List<(int, int)>? missing = null;
        for (var z = first.Z; z <= last.Z; z++)
        for (var x = first.X; x <= last.X; x++)
            if (!_tiles.ContainsKey((x, z)))
                (missing ??= []).Add((x, z));
        if (missing is not null)
            Bake(missing);
    }

    /// Bakes the next missing tiles within an area on another thread, the nearest first. A tile that is needed earlier is baked at once.
    public void BakeAhead(Rect area, Vector2 nearest)
    {
        if (_rest-- > 0 || !_baking.IsCompleted)
            return;
        if (_baking.IsFaulted)
            _ahead.Clear();
        foreach (var tile in _ahead)
            Take(tile);
        _ahead.Clear();

        _missing.Clear();
        // Usually tiles are missing nearby, and then the search through the whole city is not needed.
        Miss(new(Vector2.Max(area.Min, nearest - new Vector2(Soon)), Vector2.Min(area.Max, nearest + new Vector2(Soon))), nearest);
        var isSoon = _missing.Count > 0;
        if (!isSoon)
            Miss(area, nearest);
        IsWhole = _missing.Count == 0;
        while (!isSoon && _bakers.Count > (IsWhole ? 0 : 1))
            _bakers.TryTake(out _);
        if (IsWhole)
            return;
        _missing.Sort();
        _rest = isSoon ? 0 : UpdatesToRest;
        BakeFirst(isSoon ? TilesSoon : 1);
    }

    private void Miss(Rect area, Vector2 nearest)
    {
        var first = TileAt(area.Min);
        var last = TileAt(area.Max);
        for (var z = first.Z; z <= last.Z; z++)
        for (var x = first.X; x <= last.X; x++)
            if (!_tiles.ContainsKey((x, z)))
                _missing.Add((Vector2.DistanceSquared(nearest, (new Vector2(x, z) + new Vector2(0.5f)) * GroundTile.Width), x, z));
    }

    /// Bakes the first missing tiles. The lambda is in a method of its own, so that the check for missing tiles allocates nothing.
    private void BakeFirst(int count)
    {
        var areas = new Dictionary<Collider, int>();
        var jobs = _missing
            .Take(count)
            .Select(place => new GroundTile(place.X, place.Z))
            .Select(tile => (Tile: tile, Pieces: PiecesIn(tile, areas)))
            .ToArray();
        _ahead.AddRange(jobs.Select(job => job.Tile));
        _baking = Task.Run(() =>
        {
            foreach (var job in jobs)
                BakeOne(job);
        });
    }

    /// The nearest point on ground of the areas. The tops of things count only with `hasTops`.
    public bool TryFind(Vector3 near, float within, Areas areas, out GroundSpot found, bool hasTops = false)
    {
        if (TryFindBelow(near, within, areas, out found, hasTops))
            return true;
        var from = near.FromAbove;
        var first = TileAt(from - new Vector2(within));
        var last = TileAt(from + new Vector2(within));
        var distance = within;
        for (var z = first.Z; z <= last.Z; z++)
        {
            for (var x = first.X; x <= last.X; x++)
            {
                var tile = Tile((x, z));
                for (var patch = 0; patch < tile.Patches.Count; patch++)
                {
                    if (
                        !areas.Has(tile.Patches.Areas[patch])
                        || Vector2.Distance(tile.Patches.Outlines[patch].Nearest(from), from) > distance
                    )
                        continue;
                    var point = Nearest(tile, patch, near);
                    var way = Vector3.Distance(point, near);
                    if (way > distance || !hasTops && IsTopOfThing(tile, tile.RoomOf[patch]))
                        continue;
                    found = new(tile, patch, point);
                    distance = way;
                }
            }
        }
        return found.Tile is not null;
    }

    /// Finds the ground below a point. This is the fast way for a walker that already stands on the ground.
    private bool TryFindBelow(Vector3 point, float within, Areas areas, out GroundSpot found, bool hasTops)
    {
        found = default;
        var tile = Tile(TileAt(point.FromAbove));
        var cell = tile.CellAt(tile.ColumnAt(point.FromAbove), point.Y);
        if (cell < 0 || MathF.Abs(tile.Heights[cell] - point.Y) > MathF.Min(within, Climb))
            return false;
        int patch = tile.PatchOf[cell];
        if (!areas.Has(tile.Patches.Areas[patch]) || !hasTops && IsTopOfThing(tile, tile.RoomOf[patch]))
            return false;
        found = new(tile, patch, point with { Y = tile.HeightAt(patch, point.FromAbove) });
        return true;
    }

    /// Whether a room, with all rooms connected to it, is too small to be ground.
    private bool IsTopOfThing(GroundTile tile, int room)
    {
        if (tile.IsTopOfThing[room] is { } known)
            return known;
        var size = tile.SizeOf(room);
        var parts = new List<(GroundTile Tile, int Room)> { (tile, room) };
        for (var i = 0; i < parts.Count && size < SmallestGround; i++)
        {
            var (at, part) = parts[i];
            Add(at, at.Rooms.Links[part]);
            for (var side = 0; side < 4; side++)
            {
                if (!at.Touches(part, (Side)side))
                    continue;
                if (at.Neighbours[side] is null)
                    Join(at, side, Tile(Beside(at, (Side)side)));
                Add(at.Neighbours[side]!, at.Rooms.Borders[side][part]);
            }
        }
        foreach (var (at, part) in parts)
            at.IsTopOfThing[part] = size < SmallestGround;
        return size < SmallestGround;

        void Add(GroundTile next, ReadOnlySpan<Link> links)
        {
            foreach (ref readonly var link in links)
            {
                if (parts.Contains((next, link.To)))
                    continue;
                parts.Add((next, link.To));
                size += next.SizeOf(link.To);
            }
        }
    }

    /// The point of a patch that is nearest when seen from above, at the patch's height.
    public Vector3 Nearest(GroundTile tile, int patch, Vector3 point)
    {
        var outline = tile.Patches.Outlines[patch];
        var inside = Vector2.Clamp(point.FromAbove, outline.Min + new Vector2(EdgeWidth), outline.Max - new Vector2(EdgeWidth));
        return inside.OnGround with { Y = tile.HeightAt(patch, inside) };
    }

    /// Moves straight from patch to patch. Returns true when it is stopped before the end.
    public bool Walk(ref GroundSpot spot, Vector2 end, Areas areas)
    {
        for (var crossed = 0; crossed < MostCrossed; crossed++)
        {
            var from = spot.Point.FromAbove;
            var outline = spot.Tile.Patches.Outlines[spot.Patch];
            var way = end - from;
            if (outline.Nearest(end) == end)
            {
                // `Nearest` keeps the point inside this patch. Exactly on the edge the height would be read from the next patch, which has
                // none there.
                spot = spot with
                {
                    Point = end.OnGround with { Y = Nearest(spot.Tile, spot.Patch, end.OnGround).Y },
                };
                return false;
            }

            // The side on which the line leaves the patch: the one that it crosses first.
            var shareX = Share(way.X, outline.Min.X, outline.Max.X, from.X);
            var shareZ = Share(way.Y, outline.Min.Y, outline.Max.Y, from.Y);
            var exit = from + way * MathF.Max(0, MathF.Min(shareX, shareZ));
            if (!TryLeave(spot, exit, way, areas, out var next))
            {
                spot = spot with { Point = Nearest(spot.Tile, spot.Patch, exit.OnGround) };
                return true;
            }
            spot = next;
        }
        return true;

        static float Share(float way, float min, float max, float from) =>
            way > 0 ? (max - from) / way
            : way < 0 ? (min - from) / way
            : float.PositiveInfinity;
    }

    private bool TryLeave(in GroundSpot spot, Vector2 exit, Vector2 way, Areas areas, out GroundSpot next)
    {
        var patches = spot.Tile.Patches;
        if (Leads(patches.Links[spot.Patch], spot.Tile, out next))
            return true;
        Open(spot.Tile);
        for (var side = 0; side < 4; side++)
            if (Leads(patches.Borders[side][spot.Patch], spot.Tile.Neighbours[side]!, out next))
                return true;
        return false;

        bool Leads(ReadOnlySpan<Link> links, GroundTile beyond, out GroundSpot found)
        {
            foreach (ref readonly var link in links)
            {
                // The line must lead out through the gate, not along it or back in.
                var across = link.Right - link.Left;
                if (way.X * across.Y - way.Y * across.X >= 0 || !areas.Has(beyond.Patches.Areas[link.To]))
                    continue;
                var min = Vector2.Min(link.Left, link.Right) - new Vector2(EdgeWidth);
                var max = Vector2.Max(link.Left, link.Right) + new Vector2(EdgeWidth);
                if (Vector2.Clamp(exit, min, max) != exit)
                    continue;
                found = new(beyond, link.To, exit.OnGround);
                return true;
            }
            found = default;
            return false;
        }
    }

    public void Forget(Bounds changed)
    {
        IsWhole = false;
        // The margin is needed because a walker's width reaches into the next tile.
        var margin = new Vector2(walker.Radius + GroundTile.Cell * 2);
        var first = TileAt(changed.Min.FromAbove - margin);
        var last = TileAt(changed.Max.FromAbove + margin);
        _ahead.RemoveAll(tile => tile.X >= first.X && tile.X <= last.X && tile.Z >= first.Z && tile.Z <= last.Z);
        if ((long)(last.X - first.X + 1) * (last.Z - first.Z + 1) > _tiles.Count)
        {
            foreach (var tile in _tiles.Values.ToArray())
                if (tile.X >= first.X && tile.X <= last.X && tile.Z >= first.Z && tile.Z <= last.Z)
                    Forget(tile);
            return;
        }
        for (var z = first.Z; z <= last.Z; z++)
        for (var x = first.X; x <= last.X; x++)
            if (_tiles.TryGetValue((x, z), out var tile))
                Forget(tile);
    }

    private void Forget(GroundTile tile)
    {
        _tiles.Remove((tile.X, tile.Z));
        for (var side = 0; side < 4; side++)
            tile.Neighbours[side]?.Part((side + 2) % 4);
    }

    private void Bake(List<(int X, int Z)> places)
    {
        Colliders.Refresh();
        var jobs = new (GroundTile Tile, List<GroundPiece> Pieces)[places.Count];
        var areas = new Dictionary<Collider, int>();
        for (var i = 0; i < jobs.Length; i++)
        {
            var tile = new GroundTile(places[i].X, places[i].Z);
            jobs[i] = (tile, PiecesIn(tile, areas));
            _tiles[places[i]] = tile;
        }
        if (jobs.Length == 1)
            BakeOne(jobs[0]);
        else
            Parallel.ForEach(jobs, BakeOne);
    }

    private void BakeOne((GroundTile Tile, List<GroundPiece> Pieces) job)
    {
        if (!_bakers.TryTake(out var baker))
            baker = new(walker, _hulls);
        baker.Bake(job.Tile, job.Pieces);
        _bakers.Add(baker);
    }

    private List<GroundPiece> PiecesIn(GroundTile tile, Dictionary<Collider, int> areas)
    {
        var pieces = new List<GroundPiece>();
        var hasGround = false;
        var margin = new Vector2(walker.Radius + GroundTile.Cell * 3);
        var min = tile.Corner - margin;
        var max = tile.Corner + new Vector2(GroundTile.Width) + margin;
        var walk = Colliders.Tree.In(new(new(min.X, -1e5f, min.Y), new(max.X, 1e5f, max.Y)), Layers.All, stackalloc int[SolidTree.Usual]);
        while (walk.Next(out var slot))
        {
            var collider = Colliders.Collider(slot);
            if (collider.IsTrigger || collider.IsWalking)
                continue;
            if (!areas.TryGetValue(collider, out var area))
                areas[collider] = area = AreaOf(collider);
            if (area < 0 && !obstacles.Contains(collider.SceneObject.Layer))
                continue;
            pieces.Add(new(Colliders.Solid(slot), Colliders.Bounds(slot), area));
            hasGround |= area >= 0;
        }
        // Sorted, because the order of the tree's results depends on its history, and the ground must not.
        pieces.Sort(static (one, other) => Order(one).CompareTo(Order(other)));
        return hasGround ? pieces : [];

        static (float, float, float, float) Order(in GroundPiece piece) =>
            (piece.Solid.Center.X, piece.Solid.Center.Z, piece.Solid.Center.Y, piece.Bounds.Max.Y);
    }

    private int AreaOf(Collider collider)
    {
        for (var at = collider.Transform; at is not null; at = at.Parent)
            if (at.Find<WalkableGround>() is { IsWorking: true } ground && (ground.Walker ?? walker.Name) == walker.Name)
                return Areas.IndexOf(ground.Area);
        return GroundPiece.None;
    }
}
