namespace Art.Cast;

/// Catmull-Clark smoothing, stored as a table of weights: each fine vertex is a blend of cage points. The table depends only on the cage's
/// connections, so all builds of body share one.
public sealed class Smoothing
{
    private readonly int _cagePoints;
    private (int Point, float Weight)[][] _blends;

    public Smoothing(Cage cage, int levels)
    {
        _cagePoints = cage.Points.Count;
        _blends = Enumerable.Range(0, _cagePoints).Select(i => new[] { (i, 1f) }).ToArray();
        Quads = cage.Quads.ToArray();
        for (var level = 0; level < levels; level++)
            Refine();
    }

    public CageQuad[] Quads { get; private set; }

    public Vector3[] Apply(IReadOnlyList<Vector3> cagePoints)
    {
        var result = new Vector3[_blends.Length];
        for (var i = 0; i < result.Length; i++)
            foreach (var (point, weight) in _blends[i])
                result[i] += cagePoints[point] * weight;
        return result;
    }

    public SkinWeights[] Apply(IReadOnlyList<SkinWeights> cageWeights)
    {
        var sum = new float[SkinWeights.MaxBones];
        return _blends
            .Select(blend =>
            {
                Array.Clear(sum);
                foreach (var (point, weight) in blend)
                    cageWeights[point].AddTo(sum, weight);
                return SkinWeights.Strongest(sum);
            })
            .ToArray();
    }

    /// Moves the cage outwards until the smooth surface passes through the given points: a ring of 5 cm then makes a limb of 5 cm.
    public Vector3[] Fit(IReadOnlyList<Vector3> wanted, int rounds = 5, float strength = 0.85f)
    {
        var cage = wanted.ToArray();
        for (var round = 0; round < rounds; round++)
        {
            var errors = new Vector3[_cagePoints];
            for (var i = 0; i < _cagePoints; i++)
            {
                var surface = Vector3.Zero;
                foreach (var (point, weight) in _blends[i])
                    surface += cage[point] * weight;
                errors[i] = wanted[i] - surface;
            }

            for (var i = 0; i < _cagePoints; i++)
                cage[i] += errors[i] * strength;
        }

        return cage;
    }

    private void Refine()
    {
        var points = _blends.Length;
        var edges = new Dictionary<(int, int), Edge>();
        var facesAt = new List<int>[points];
        var edgesAt = new List<Edge>[points];
        for (var i = 0; i < points; i++)
        {
            facesAt[i] = [];
            edgesAt[i] = [];
        }

        for (var face = 0; face < Quads.Length; face++)
        {
            var corners = Corners(Quads[face]);
            for (var side = 0; side < 4; side++)
            {
                var from = corners[side];
                var to = corners[(side + 1) % 4];
                facesAt[from].Add(face);
                var key = (Math.Min(from, to), Math.Max(from, to));
                if (!edges.TryGetValue(key, out var edge))
                {
                    edges[key] = edge = new Edge(key.Item1, key.Item2, points + edges.Count);
                    edgesAt[from].Add(edge);
                    edgesAt[to].Add(edge);
                }

                edge.Faces.Add(face);
            }
        }

        var firstFacePoint = points + edges.Count;
        var blends = new (int, float)[firstFacePoint + Quads.Length][];
        var mixer = new Mixer(_blends, _cagePoints);

        for (var face = 0; face < Quads.Length; face++)
        {
            mixer.AddFace(Corners(Quads[face]), 1);
            blends[firstFacePoint + face] = mixer.Take();
        }

        foreach (var edge in edges.Values)
        {
            var open = edge.Faces.Count == 1;
            mixer.Add(edge.From, open ? 0.5f : 0.25f);
            mixer.Add(edge.To, open ? 0.5f : 0.25f);
            if (!open)
                foreach (var face in edge.Faces)
                    mixer.AddFace(Corners(Quads[face]), 0.25f);
            blends[edge.Point] = mixer.Take();
        }

        for (var i = 0; i < points; i++)
        {
            if (facesAt[i].Count == 0)
            {
                // A cage point without any face. The trunk has such points where limbs begin.
                blends[i] = _blends[i];
                continue;
            }

            var border = edgesAt[i].Where(edge => edge.Faces.Count == 1).ToList();
            if (border.Count > 0)
            {
                mixer.Add(i, 0.75f);
                foreach (var edge in border)
                    mixer.Add(edge.Other(i), 0.25f / border.Count);
            }
            else
            {
                float count = edgesAt[i].Count;
                mixer.Add(i, (count - 3) / count + 1 / count);
                foreach (var edge in edgesAt[i])
                    mixer.Add(edge.Other(i), 1 / (count * count));
                foreach (var face in facesAt[i])
                    mixer.AddFace(Corners(Quads[face]), 1 / (count * count));
            }

            blends[i] = mixer.Take();
        }

        Quads = Split(edges, firstFacePoint);
        _blends = blends;
    }

    private CageQuad[] Split(Dictionary<(int, int), Edge> edges, int firstFacePoint)
    {
        var finer = new CageQuad[Quads.Length * 4];
        for (var face = 0; face < Quads.Length; face++)
        {
            var quad = Quads[face];
            (int Point, Vector2 Uv)[] corners = [quad.A, quad.B, quad.C, quad.D];
            var middle = (firstFacePoint + face, (quad.A.Uv + quad.B.Uv + quad.C.Uv + quad.D.Uv) / 4);
            var sides = new (int, Vector2)[4];
            for (var side = 0; side < 4; side++)
            {
                var from = corners[side];
                var to = corners[(side + 1) % 4];
                var edge = edges[(Math.Min(from.Point, to.Point), Math.Max(from.Point, to.Point))];
                sides[side] = (edge.Point, (from.Uv + to.Uv) / 2);
            }

            for (var corner = 0; corner < 4; corner++)
                finer[face * 4 + corner] = new CageQuad(quad.Chart, corners[corner], sides[corner], middle, sides[(corner + 3) % 4]);
        }

        return finer;
    }

    private static int[] Corners(CageQuad quad) => [quad.A.Point, quad.B.Point, quad.C.Point, quad.D.Point];

    private sealed class Edge(int from, int to, int point)
    {
        public int From => from;
        public int To => to;
        public int Point => point;
        public List<int> Faces { get; } = new(2);

        public int Other(int end) => end == from ? to : from;
    }

    /// Converts blends of coarser points into blends of cage points.
    private sealed class Mixer((int Point, float Weight)[][] coarser, int cagePoints)
    {
        private readonly float[] _sum = new float[cagePoints];
        private readonly List<int> _touched = [];

        public void Add(int coarse, float share)
        {
            foreach (var (point, weight) in coarser[coarse])
            {
                if (_sum[point] == 0)
                    _touched.Add(point);
                _sum[point] += weight * share;
            }
        }

        public void AddFace(int[] corners, float share)
        {
            foreach (var corner in corners)
                Add(corner, share / 4);
        }

        public (int, float)[] Take()
        {
            var blend = _touched.Select(point => (point, _sum[point])).ToArray();
            foreach (var point in _touched)
                _sum[point] = 0;
            _touched.Clear();
            return blend;
        }
    }
}
