namespace Art.Cast;

/// Removes points from a surface, the least noticeable first. The remaining ones keep their place, weights and paint, so that fine and
/// coarse meshes can share a texture. Seams of the texture stay where they are.
internal sealed class Simplifier
{
    /// The weight of a change of colour, or of the bones that move a point, compared with a change of shape, in square metres.
    private const float ColorWeight = 0.0006f;
    private const float SkinWeight = 0.0004f;
    private const float EdgeWeight = 2;
    private const float SmallestTurn = 0.2f;
    private const int UsualFaces = 6; // faces around a point

    private readonly Vector3[] _points;
    private readonly Vector4[] _colors;
    private readonly SkinWeights[] _skin;
    private readonly int[] _pointOf;
    private readonly int[] _corners;
    private readonly List<int>[] _around;
    private readonly Quadric[] _errors;
    private readonly float[] _areas;
    private readonly int[] _versions;
    private readonly PriorityQueue<(int From, int To, int Version), float> _next;
    private readonly List<(int From, int To)> _moves = [];
    private readonly HashSet<int> _neighbours = [];
    private readonly HashSet<int> _others = [];

    /// The triangles' corners refer to points. A point has several corners on a seam of the texture.
    public Simplifier(Vector3[] points, Vector4[] colors, SkinWeights[] skin, int[] pointOf, IReadOnlyList<int> corners)
    {
        _points = points;
        _colors = [.. colors];
        _skin = skin;
        _pointOf = pointOf;
        _corners = [.. corners];
        Count = _corners.Length / 3;
        _next = new(Count * 2); // there is an edge for every one and a half, and some change
        _around = new List<int>[points.Length];
        for (var i = 0; i < points.Length; i++)
            _around[i] = new(UsualFaces);
        _errors = new Quadric[points.Length];
        _areas = new float[points.Length];
        _versions = new int[points.Length];
        for (var triangle = 0; triangle < Count; triangle++)
            AddFace(triangle);
        AddEdges();
    }

    /// The number of remaining triangles.
    public int Count { get; private set; }

    /// The remaining points' colours, each averaged over its surroundings.
    public Vector4[] Colors => _colors;

    public int[] Corners
    {
        get
        {
            var left = new int[Count * 3];
            var next = 0;
            for (var i = 0; i < _corners.Length; i += 3)
            {
                if (_corners[i] < 0)
                    continue;
                _corners.AsSpan(i, 3).CopyTo(left.AsSpan(next));
                next += 3;
            }
            return left;
        }
    }

    public void Reduce(int triangles)
    {
        while (Count > triangles && _next.TryDequeue(out var move, out _))
            if (move.Version == _versions[move.From] + _versions[move.To] && CanMove(move.From, move.To))
                Move(move.From, move.To);
    }

    /// Removes loose pieces smaller than this, in metres, such as buttons.
    public void DropSmall(float size)
    {
        var known = new bool[_points.Length];
        var piece = new List<int>();
        for (var start = 0; start < _points.Length; start++)
        {
            if (known[start] || _around[start].Count == 0)
                continue;
            piece.Clear();
            piece.Add(start);
            known[start] = true;
            var low = _points[start];
            var high = _points[start];
            for (var i = 0; i < piece.Count; i++)
                foreach (var triangle in _around[piece[i]])
                    for (var corner = 0; corner < 3; corner++)
                    {
                        var point = PointAt(triangle, corner);
                        if (known[point])
                            continue;
                        known[point] = true;
                        piece.Add(point);
                        low = Vector3.Min(low, _points[point]);
                        high = Vector3.Max(high, _points[point]);
                    }
            if (Vector3.Distance(low, high) >= size)
                continue;
            foreach (var point in piece)
            {
                foreach (var triangle in _around[point])
                    Remove(triangle);
                _around[point].Clear();
                _versions[point]++;
            }
        }
    }

    private int PointAt(int triangle, int corner) => _pointOf[_corners[triangle * 3 + corner]];

    private void Remove(int triangle)
    {
        if (_corners[triangle * 3] < 0)
            return;
        Count--;
        _corners[triangle * 3] = -1;
    }

    private void AddFace(int triangle)
    {
        var a = PointAt(triangle, 0);
        var b = PointAt(triangle, 1);
        var c = PointAt(triangle, 2);
        var cross = Vector3.Cross(_points[b] - _points[a], _points[c] - _points[a]);
        var area = cross.Length() / 2;
        var error = area > 1e-12f ? Quadric.Plane(_points[a], cross / (area * 2), area) : default;
        foreach (var point in (ReadOnlySpan<int>)[a, b, c])
        {
            _around[point].Add(triangle);
            _errors[point] += error;
            _areas[point] += area / 3;
        }
    }

    private void AddEdges()
    {
        var edges = new Dictionary<(int, int), (int Triangle, int A, int B, int Uses)>(Count * 2);
        for (var triangle = 0; triangle < Count; triangle++)
        for (var corner = 0; corner < 3; corner++)
        {
            var a = _corners[triangle * 3 + corner];
            var b = _corners[triangle * 3 + (corner + 1) % 3];
            var from = _pointOf[a];
            var to = _pointOf[b];
            if (from == to)
                continue;
            var key = (Math.Min(from, to), Math.Max(from, to));
            if (from > to)
                (a, b) = (b, a);
            edges[key] = edges.TryGetValue(key, out var known)
                ? known with
                {
                    Uses = known.A == a && known.B == b ? 2 : 3,
                }
                : (triangle, a, b, 1);
        }
        foreach (var ((from, to), edge) in edges)
        {
            if (edge.Uses != 2)
                HoldEdge(from, to, edge.Triangle);
            Offer(from, to);
        }
    }

    /// Keeps borders and seams of the texture in their line.
    private void HoldEdge(int from, int to, int triangle)
    {
        var along = _points[to] - _points[from];
        var face = Vector3.Cross(
            _points[PointAt(triangle, 1)] - _points[PointAt(triangle, 0)],
            _points[PointAt(triangle, 2)] - _points[PointAt(triangle, 0)]
        );
        var across = Vector3.Cross(along, face);
        if (across.LengthSquared() < 1e-20f)
            return;
        var error = Quadric.Plane(_points[from], Vector3.Normalize(across), along.LengthSquared() * EdgeWeight);
        _errors[from] += error;
        _errors[to] += error;
    }

    /// Queues an edge for removal, in the cheaper of its two directions.
    private void Offer(int a, int b)
    {
        var there = Price(a, b);
        var back = Price(b, a);
        var version = _versions[a] + _versions[b];
        if (there <= back)
            _next.Enqueue((a, b, version), there);
        else
            _next.Enqueue((b, a, version), back);
    }

    private float Price(int from, int to)
    {
        var error = (_errors[from] + _errors[to]).At(_points[to]);
        var color = Vector4.DistanceSquared(_colors[from], _colors[to]) * ColorWeight;
        var skin = (_skin[from].A == _skin[to].A ? MathF.Abs(_skin[from].ShareA - _skin[to].ShareA) : 1) * SkinWeight;
        return error + _areas[from] * (color + skin + Vector3.DistanceSquared(_points[from], _points[to]) * 0.002f);
    }

    private bool CanMove(int from, int to)
    {
        _moves.Clear();
        _neighbours.Clear();
        _others.Clear();
        var shared = 0;
        foreach (var triangle in _around[from])
        {
            var at = Place(triangle, to);
            if (at < 0)
                continue;
            shared++;
            _moves.Add((_corners[triangle * 3 + Place(triangle, from)], _corners[triangle * 3 + at]));
        }
        if (shared == 0)
            return false;
        foreach (var triangle in _around[from])
        {
            for (var corner = 0; corner < 3; corner++)
                _neighbours.Add(PointAt(triangle, corner));
            if (Place(triangle, to) >= 0)
                continue;
            var own = Place(triangle, from);
            if (MovedTo(_corners[triangle * 3 + own]) < 0 || Turns(triangle, own, to))
                return false;
        }
        // Only the far corners of the shared triangles may be neighbours of both points. Otherwise parts of the surface would merge.
        foreach (var triangle in _around[to])
            for (var corner = 0; corner < 3; corner++)
                _others.Add(PointAt(triangle, corner));
        _others.IntersectWith(_neighbours);
        return _others.Count <= shared + 2;
    }

    private int MovedTo(int corner)
    {
        foreach (var (from, to) in _moves)
            if (from == corner)
                return to;
        return -1;
    }

    private int Place(int triangle, int point) =>
        PointAt(triangle, 0) == point ? 0
        : PointAt(triangle, 1) == point ? 1
        : PointAt(triangle, 2) == point ? 2
        : -1;

    private bool Turns(int triangle, int own, int to)
    {
        var a = _points[PointAt(triangle, (own + 1) % 3)];
        var b = _points[PointAt(triangle, (own + 2) % 3)];
        var before = Vector3.Cross(a - _points[PointAt(triangle, own)], b - _points[PointAt(triangle, own)]);
        var after = Vector3.Cross(a - _points[to], b - _points[to]);
        return Vector3.Dot(before, after) <= SmallestTurn * before.Length() * after.Length();
    }

    private void Move(int from, int to)
    {
        foreach (var triangle in _around[from])
        {
            if (Place(triangle, to) >= 0)
            {
                foreach (var corner in (ReadOnlySpan<int>)[0, 1, 2])
                    if (PointAt(triangle, corner) is var point && point != from)
                        _around[point].Remove(triangle);
                Remove(triangle);
                continue;
            }
            var own = triangle * 3 + Place(triangle, from);
            _corners[own] = MovedTo(_corners[own]);
            _around[to].Add(triangle);
        }
        _around[from].Clear();
        _errors[to] += _errors[from];
        _colors[to] = Vector4.Lerp(_colors[to], _colors[from], _areas[from] / MathF.Max(_areas[to] + _areas[from], 1e-9f));
        _areas[to] += _areas[from];
        _versions[from]++;
        _versions[to]++;

        _neighbours.Clear();
        foreach (var triangle in _around[to])
            for (var corner = 0; corner < 3; corner++)
                if (PointAt(triangle, corner) is var point && point != to && _neighbours.Add(point))
                    Offer(to, point);
    }
}
