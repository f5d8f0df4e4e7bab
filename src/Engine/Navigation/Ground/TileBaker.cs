using System.Collections.Concurrent;
using Engine.Physics;

namespace Engine.Navigation;

/// Turns colliders into a tile of ground: the layers of every cell's column, the free tops among them, and patches of these.
internal sealed class TileBaker(WalkerKind walker, ConcurrentDictionary<Vector3[], Plane[]> hulls)
{
    private const float Cell = GroundTile.Cell;

    /// The thickness in metres of a surface without a body.
    private const float Crust = 0.5f;
    private const float Rounding = 0.01f;
    private const ushort Nothing = ushort.MaxValue;

    private record struct Layer(float Low, float High, int Area, int Next);

    /// The number of cells that a walker's middle keeps from edges and walls.
    private readonly int _margin = Math.Max(1, (int)MathF.Round(walker.Radius / Cell));
    private readonly float _walkable = MathF.Cos(float.Radians(walker.SteepestSlope)) - 1e-4f;
    private readonly float _climb = MathF.Max(walker.StepHeight, Cell * MathF.Tan(float.Radians(walker.SteepestSlope))) + Rounding;

    private int _width;
    private Vector2 _corner;
    private int[] _tops = [];
    private readonly List<Layer> _layers = [];

    private int[] _columns = [];
    private readonly List<float> _heights = [];
    private readonly List<byte> _areas = [];

    /// The neighbours of each cell: four indices, one for each side, or -1.
    private int[] _next = [];
    private ushort[] _patchOf = [];

    public void Bake(GroundTile tile, List<GroundPiece> pieces)
    {
        _width = GroundTile.Size + (_margin + 1) * 2;
        _corner = tile.Corner - new Vector2((_margin + 1) * Cell);
        _tops = Cleared(_tops, _width * _width, -1);
        _layers.Clear();

        foreach (var piece in pieces)
        {
            if (piece.Solid.Mesh is null)
                AddHull(piece);
            else
                AddMesh(piece);
        }
        FindFreeTops();
        Connect();
        for (var i = 0; i < _margin; i++)
            TakeEdgesAway();
        Fill(tile);
    }

    private static int[] Cleared(int[] cells, int count, int value)
    {
        if (cells.Length < count)
            cells = new int[count * 3 / 2];
        cells.AsSpan(0, count).Fill(value);
        return cells;
    }

    private Vector2 Middle(int x, int z) => _corner + new Vector2(x + 0.5f, z + 0.5f) * Cell;

    private (int X0, int Z0, int X1, int Z1) CellsIn(Vector2 min, Vector2 max)
    {
        var from = (min - _corner) / Cell;
        var to = (max - _corner) / Cell;
        return (
            Math.Max(0, (int)MathF.Floor(from.X)),
            Math.Max(0, (int)MathF.Floor(from.Y)),
            Math.Min(_width - 1, (int)MathF.Floor(to.X)),
            Math.Min(_width - 1, (int)MathF.Floor(to.Y))
        );
    }

    private void AddLayer(int x, int z, float low, float high, int area)
    {
        ref var top = ref _tops[z * _width + x];
        _layers.Add(new(low, high, area, top));
        top = _layers.Count - 1;
    }

    /// Adds a convex body: the heights at which a vertical line through each cell enters and leaves it. Obstacles are widened by half a
    /// cell, so that thin walls are not missed.
    private void AddHull(in GroundPiece piece)
    {
        var planes = HullPlanes.Of(piece.Solid, hulls);
        var reach = piece.Area < 0 ? Cell / 2 : 0;
        var (x0, z0, x1, z1) = CellsIn(piece.Bounds.Min.FromAbove - new Vector2(reach), piece.Bounds.Max.FromAbove + new Vector2(reach));
        for (var z = z0; z <= z1; z++)
        {
            for (var first = x0; first <= x1; first += Vector<float>.Count)
            {
                var xs = new Vector<float>(_corner.X) + (Vector<float>.Indices + new Vector<float>(first + 0.5f)) * Cell;
                var (lows, highs, slopes) = Cut(planes, xs, Middle(first, z).Y, reach);
                for (var i = 0; i < Vector<float>.Count && first + i <= x1; i++)
                {
                    if (lows[i] >= highs[i])
                        continue;
                    AddLayer(
                        first + i,
                        z,
                        MathF.Max(lows[i], piece.Bounds.Min.Y),
                        MathF.Min(highs[i], piece.Bounds.Max.Y),
                        slopes[i] >= _walkable ? piece.Area : GroundPiece.None
                    );
                }
            }
        }
    }

    /// Cuts several cells of a row at once.
    private static (Vector<float> Low, Vector<float> High, Vector<float> Slope) Cut(Plane[] planes, Vector<float> x, float z, float reach)
    {
        var low = new Vector<float>(float.MinValue);
        var high = new Vector<float>(float.MaxValue);
        var slope = Vector<float>.One;
        foreach (var plane in planes)
        {
            var normal = plane.Normal;
            var left =
                new Vector<float>(-plane.D)
                - x * normal.X
                - new Vector<float>(normal.Z * z)
                + new Vector<float>(reach * MathF.Sqrt(normal.X * normal.X + normal.Z * normal.Z));
            if (MathF.Abs(normal.Y) < 1e-4f)
                low = Vector.ConditionalSelect(Vector.LessThan(left, Vector<float>.Zero), new Vector<float>(float.MaxValue), low);
            else if (normal.Y < 0)
                low = Vector.Max(low, left / normal.Y);
            else
            {
                var top = left / normal.Y;
                var isLower = Vector.LessThan(top, high);
                high = Vector.ConditionalSelect(isLower, top, high);
                slope = Vector.ConditionalSelect(isLower, new Vector<float>(normal.Y), slope);
            }
        }
        return (low, high, slope);
    }

    private void AddMesh(in GroundPiece piece)
    {
        var solid = piece.Solid;
        var back = Quaternion.Conjugate(solid.Rotation);
        var size = new Vector3(_width * Cell / 2, 1e4f, _width * Cell / 2);
        var middle = new Vector3(_corner.X, 0, _corner.Y) + size with { Y = 0 };
        // The tile's box in the mesh's space.
        var box = new Solid
        {
            Center = back * (middle - solid.Center),
            Rotation = back,
            Half = size,
        }.Bounds;
        Span<int> found = stackalloc int[Gap.TrianglesAtOnce];
        var cursor = 0;
        while (solid.Mesh!.Find(box.Center, SolidTree.Slowness(default), box.Size / 2, 0, ref cursor, found) is > 0 and var count)
        {
            foreach (var index in found[..count])
            {
                var corners = solid.Mesh.Corners.AsSpan(index * 3, 3);
                AddTriangle(Place(corners[0]), Place(corners[1]), Place(corners[2]), piece.Area);
            }
        }

        Vector3 Place(Vector3 corner) => solid.Center + solid.Rotation * corner;
    }

    private void AddTriangle(Vector3 a, Vector3 b, Vector3 c, int area)
    {
        var normal = Vector3.Cross(b - a, c - a).Normalized;
        var isFloor = area >= 0 && normal.Y >= _walkable;
        var min = Vector3.Min(a, Vector3.Min(b, c));
        var max = Vector3.Max(a, Vector3.Max(b, c));
        var (x0, z0, x1, z1) = CellsIn(min.FromAbove, max.FromAbove);
        for (var z = z0; z <= z1; z++)
        {
            for (var x = x0; x <= x1; x++)
            {
                if (isFloor)
                {
                    var at = Middle(x, z);
                    if (!Covers(a.FromAbove, b.FromAbove, c.FromAbove, at))
                        continue;
                    var height = a.Y - (normal.X * (at.X - a.X) + normal.Z * (at.Y - a.Z)) / normal.Y;
                    AddLayer(x, z, height - Crust, height, area);
                }
                else if (CutOut(a, b, c, x, z) is var (low, high) && low <= high)
                    AddLayer(x, z, low - Crust, high, GroundPiece.None);
            }
        }
    }

    /// The corners run clockwise, seen from above. Points on an edge belong to both triangles, so that no cell is missed between them.
    private static bool Covers(Vector2 a, Vector2 b, Vector2 c, Vector2 at)
    {
        return IsInside(a, b) && IsInside(b, c) && IsInside(c, a);

        bool IsInside(Vector2 from, Vector2 to) => (to.X - from.X) * (at.Y - from.Y) - (to.Y - from.Y) * (at.X - from.X) <= 1e-4f;
    }

    /// The heights of a triangle within a cell.
    private (float Low, float High) CutOut(Vector3 a, Vector3 b, Vector3 c, int x, int z)
    {
        Span<Vector3> corners = stackalloc Vector3[8];
        Span<Vector3> kept = stackalloc Vector3[8];
        corners[0] = a;
        corners[1] = b;
        corners[2] = c;
        var count = 3;
        var min = _corner + new Vector2(x, z) * Cell;
        var max = _corner + new Vector2(x + 1, z + 1) * Cell;
        for (var side = 0; side < 4 && count > 0; side++)
        {
            var left = 0;
            for (var i = 0; i < count; i++)
            {
                var from = corners[i];
                var to = corners[(i + 1) % count];
                var inside = Depth(from);
                var insideTo = Depth(to);
                if (inside >= 0)
                    kept[left++] = from;
                if (inside >= 0 != insideTo >= 0)
                    kept[left++] = Vector3.Lerp(from, to, inside / (inside - insideTo));
            }
            kept[..left].CopyTo(corners);
            count = left;

            float Depth(Vector3 point) =>
                side switch
                {
                    0 => point.X - min.X,
                    1 => max.X - point.X,
                    2 => point.Z - min.Y,
                    _ => max.Y - point.Z,
                };
        }
        var low = float.MaxValue;
        var high = float.MinValue;
        foreach (var corner in corners[..count])
        {
            low = MathF.Min(low, corner.Y);
            high = MathF.Max(high, corner.Y);
        }
        return (low, high);
    }

    /// Finds the free tops: within the walker's height there is nothing above them but low clutter.
    private void FindFreeTops()
    {
        _columns = Cleared(_columns, _width * _width + 1, 0);
        _heights.Clear();
        _areas.Clear();
        for (var column = 0; column < _width * _width; column++)
        {
            _columns[column] = _heights.Count;
            for (var top = _tops[column]; top >= 0; top = _layers[top].Next)
            {
                if (_layers[top].Area < 0 || !IsFree(column, top))
                    continue;
                _heights.Add(_layers[top].High);
                _areas.Add((byte)_layers[top].Area);
            }
        }
        _columns[_width * _width] = _heights.Count;
    }

    private bool IsFree(int column, int top)
    {
        var height = _layers[top].High;
        for (var i = _tops[column]; i >= 0; i = _layers[i].Next)
        {
            var other = _layers[i];
            if (i == top || other.Low >= height + walker.Height)
                continue;
            // Of two grounds at the same height the later one is used.
            var isAbove =
                other.Area < 0
                    ? other.High > height + walker.StepHeight
                    : other.High > height + Rounding || i > top && other.High > height - Rounding;
            if (isAbove)
                return false;
        }
        return true;
    }

    private void Connect()
    {
        _next = Cleared(_next, _heights.Count * 4, -1);
        for (var z = 0; z < _width; z++)
        {
            for (var x = 0; x < _width; x++)
            {
                var column = z * _width + x;
                for (var cell = _columns[column]; cell < _columns[column + 1]; cell++)
                {
                    if (x + 1 < _width)
                        Join(cell, column + 1, Side.Right);
                    if (z + 1 < _width)
                        Join(cell, column + _width, Side.Far);
                }
            }
        }
    }

    private void Join(int cell, int column, Side side)
    {
        var best = -1;
        var nearest = _climb;
        for (var other = _columns[column]; other < _columns[column + 1]; other++)
        {
            var climb = MathF.Abs(_heights[other] - _heights[cell]);
            if (climb <= nearest)
            {
                best = other;
                nearest = climb;
            }
        }
        if (best < 0 || _next[best * 4 + (int)side + 2] >= 0)
            return;
        _next[cell * 4 + (int)side] = best;
        _next[best * 4 + (int)side + 2] = cell;
    }

    /// Removes cells that lack a neighbour, also a diagonal one.
    private void TakeEdgesAway()
    {
        const byte gone = byte.MaxValue;
        for (var cell = 0; cell < _heights.Count; cell++)
            if (_areas[cell] != gone && IsEdge(cell))
                _areas[cell] = gone;
        for (var cell = 0; cell < _heights.Count; cell++)
        {
            if (_areas[cell] != gone)
                continue;
            for (var side = 0; side < 4; side++)
            {
                ref var next = ref _next[cell * 4 + side];
                if (next >= 0)
                    _next[next * 4 + (side + 2) % 4] = -1;
                next = -1;
            }
        }
    }

    private bool IsEdge(int cell)
    {
        for (var side = 0; side < 4; side++)
        {
            var next = _next[cell * 4 + side];
            if (next < 0 || _next[next * 4 + (side + 1) % 4] < 0)
                return true;
        }
        return false;
    }

    private void Fill(GroundTile tile)
    {
        const int size = GroundTile.Size;
        _patchOf = _patchOf.Length < _heights.Count ? new ushort[_heights.Count * 3 / 2] : _patchOf;
        _patchOf.AsSpan(0, _heights.Count).Fill(Nothing);
        var patches = new List<GroundPatch>();
        for (var z = 0; z < size; z++)
        for (var x = 0; x < size; x++)
        for (var cell = First(x, z); cell < First(x, z, 1); cell++)
            if (IsLeft(cell))
                patches.Add(Grow(x, z, cell, (ushort)patches.Count));

        var links = new List<(ushort From, Link Link)>();
        for (var i = 0; i < patches.Count; i++)
            AddLinks(tile, patches[i], (ushort)i, links);

        var columns = new ushort[size * size + 1];
        var heights = new List<float>();
        var patchOf = new List<ushort>();
        for (var z = 0; z < size; z++)
        {
            for (var x = 0; x < size; x++)
            {
                columns[z * size + x] = (ushort)heights.Count;
                for (var cell = First(x, z); cell < First(x, z, 1); cell++)
                {
                    if (_patchOf[cell] == Nothing)
                        continue;
                    heights.Add(_heights[cell]);
                    patchOf.Add(_patchOf[cell]);
                }
            }
        }
        columns[^1] = (ushort)heights.Count;
        tile.Columns = heights.Count > 0 ? new(columns) : GroundColumns.Bare;
        tile.Heights = new(heights);
        tile.PatchOf = new([.. patchOf]);
        var outlines = patches.ConvertAll(patch => new Rect(
            tile.Corner + new Vector2(patch.Left, patch.Near) * Cell,
            tile.Corner + new Vector2(patch.Right, patch.Far) * Cell
        ));
        tile.Fill(new([.. patches.Select(patch => patch.Area)], [.. outlines], links));
    }

    private int First(int x, int z, int further = 0) => _columns[(z + _margin + 1) * _width + x + _margin + 1 + further];

    private bool IsLeft(int cell) => _areas[cell] != byte.MaxValue && _patchOf[cell] == Nothing;

    /// Grows a patch from its first corner: alternately wider and deeper, as far as the ground allows, so that patches become almost
    /// square.
    private GroundPatch Grow(int x, int z, int corner, ushort patch)
    {
        var width = 1;
        var depth = 1;
        var wider = true;
        var deeper = true;
        while (wider || deeper)
        {
            wider = wider && x + width < GroundTile.Size && Continues(corner, Side.Right, width, Side.Far, depth);
            if (wider)
                width++;
            deeper = deeper && z + depth < GroundTile.Size && Continues(corner, Side.Far, depth, Side.Right, width);
            if (deeper)
                depth++;
        }
        for (int row = corner, j = 0; j < depth; row = Next(row, Side.Far), j++)
        for (int cell = row, i = 0; i < width; cell = Next(cell, Side.Right), i++)
            _patchOf[cell] = patch;
        return new((byte)x, (byte)z, (byte)(x + width), (byte)(z + depth), _areas[corner]);
    }

    private int Next(int cell, Side side) => cell < 0 ? -1 : _next[cell * 4 + (int)side];

    /// Whether the row beyond the patch is free, of the same area and connected cell by cell.
    private bool Continues(int corner, Side side, int steps, Side along, int length)
    {
        var last = corner;
        for (var i = 1; i < steps; i++)
            last = Next(last, side);
        var before = -1;
        for (var i = 0; i < length; i++)
        {
            var cell = Next(last, side);
            if (cell < 0 || !IsLeft(cell) || _areas[cell] != _areas[corner] || i > 0 && Next(before, along) != cell)
                return false;
            before = cell;
            last = Next(last, along);
        }
        return true;
    }

    private void AddLinks(GroundTile tile, in GroundPatch patch, ushort index, List<(ushort From, Link Link)> links)
    {
        AddLinks(tile, patch.Right - 1, patch.Near, patch.Far - patch.Near, Side.Right, index, links);
        AddLinks(tile, patch.Left, patch.Near, patch.Far - patch.Near, Side.Left, index, links);
        AddLinks(tile, patch.Left, patch.Far - 1, patch.Right - patch.Left, Side.Far, index, links);
        AddLinks(tile, patch.Left, patch.Near, patch.Right - patch.Left, Side.Near, index, links);
    }

    /// Adds the gates along one side of a patch: one for each neighbouring patch.
    private void AddLinks(GroundTile tile, int x, int z, int length, Side side, ushort patch, List<(ushort From, Link Link)> links)
    {
        // Neighbours in other tiles are connected later.
        if (
            side == Side.Right && x == GroundTile.Size - 1
            || side == Side.Far && z == GroundTile.Size - 1
            || side == Side.Left && x == 0
            || side == Side.Near && z == 0
        )
            return;
        var along = side is Side.Right or Side.Left ? new Vector2(0, 1) : new Vector2(1, 0);
        var corner = tile.Corner + new Vector2(side == Side.Right ? x + 1 : x, side == Side.Far ? z + 1 : z) * Cell;
        var from = 0;
        var last = Nothing;
        for (var i = 0; i <= length; i++)
        {
            var next = i < length ? PatchBeyond(x + i * (int)along.X, z + i * (int)along.Y, side, patch) : Nothing;
            if (next == last)
                continue;
            if (last != Nothing)
            {
                var start = corner + along * (from * Cell);
                var end = corner + along * (i * Cell);
                links.Add((patch, side is Side.Right or Side.Near ? new(last, end, start) : new(last, start, end)));
            }
            from = i;
            last = next;
        }
    }

    private ushort PatchBeyond(int x, int z, Side side, ushort patch)
    {
        var cell = First(x, z);
        while (_patchOf[cell] != patch)
            cell++;
        var next = Next(cell, side);
        return next < 0 ? Nothing : _patchOf[next];
    }
}
