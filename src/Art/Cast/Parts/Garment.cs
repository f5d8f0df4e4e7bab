namespace Art.Cast;

/// Cloth that is cut from the body's own surface and moved outwards. It bends with the body, and the body never shows through.
public static class Garment
{
    private const float Snap = 0.014f;

    /// Skin that is at least so many metres inside the cloth is never visible.
    private const float Margin = 0.030f;

    /// The least distance between cloth and skin, in metres.
    private const float Clearance = 0.005f;

    /// Cuts a garment: the region that it covers, and its distance from the skin at each place. Smoothing hides the muscles below.
    public static Piece Cut(
        Wardrobe wearer,
        Region region,
        Func<Vector3, float> thickness,
        Pattern pattern,
        Finish finish,
        int smoothing = 6
    )
    {
        var body = wearer.Bare;
        wearer.Hide(region.Grow(-Margin));
        var normals = body.Normals();
        var standardNormals = Piece.Normals(body.Standard, body.Quads);
        var quads = body.Quads.Where(quad => region(body.Middle(quad, standardNormals)) < 0).ToArray();

        var points = quads.SelectMany(quad => new[] { quad.A.Point, quad.B.Point, quad.C.Point, quad.D.Point }).Distinct().ToArray();
        var place = points.Select((point, i) => (point, i)).ToDictionary(pair => pair.point, pair => pair.i);
        quads = quads.Select(quad => quad with { A = Moved(quad.A), B = Moved(quad.B), C = Moved(quad.C), D = Moved(quad.D) }).ToArray();
        var border = BorderEdges(quads);
        var onBorder = border.SelectMany(edge => new[] { edge.From.Point, edge.To.Point }).ToHashSet();
        var parts = border.ToDictionary(edge => edge.From.Point, edge => body.Charts[edge.Chart].Part);

        var standard = points.Select(point => body.Standard[point]).ToArray();
        var built = points.Select(point => body.Points[point]).ToArray();
        foreach (var i in onBorder)
        {
            var move = ToEdge(region, parts[i], standard[i], standardNormals[points[i]]);
            standard[i] += move;
            built[i] += move * wearer.Joints.Scale;
        }

        var lifts = standard.Select(thickness).ToArray();
        var hem = onBorder.Select((i, n) => (i, n)).ToDictionary(pair => pair.i, pair => points.Length + pair.n);
        var outerStandard = Lift(standard, i => standardNormals[points[i]], lifts, 1);
        var outerBuilt = Lift(built, i => normals[points[i]], lifts, wearer.Joints.Scale);
        Relax(outerStandard, quads, border, smoothing);
        Relax(outerBuilt, quads, border, smoothing);
        for (var i = 0; i < points.Length; i++)
            outerBuilt[i] += normals[points[i]] * MathF.Max(0, Clearance - Vector3.Dot(outerBuilt[i] - built[i], normals[points[i]]));

        // The hem is folded inwards, towards the skin.
        var hemOrder = onBorder.ToArray();
        var weights = points.Select(point => body.Weights[point]).ToArray();
        var hemQuads = border.Select(edge =>
        {
            var inwards = new Vector2(0, -0.001f);
            return new CageQuad(
                edge.Chart,
                (hem[edge.From.Point], edge.From.Uv + inwards),
                (hem[edge.To.Point], edge.To.Uv + inwards),
                edge.To,
                edge.From
            );
        });

        return new Piece
        {
            Points = [.. outerBuilt, .. hemOrder.Select(i => built[i] + normals[points[i]] * 0.001f)],
            Standard = [.. outerStandard, .. hemOrder.Select(i => standard[i] + standardNormals[points[i]] * 0.001f)],
            Weights = [.. weights, .. hemOrder.Select(i => weights[i])],
            Quads = [.. quads, .. hemQuads],
            Charts = body.Charts,
            Pattern = pattern,
            Finish = finish,
        };

        (int Point, Vector2 Uv) Moved((int Point, Vector2 Uv) corner) => (place[corner.Point], corner.Uv);
    }

    private static Vector3[] Lift(Vector3[] points, Func<int, Vector3> normal, float[] lifts, float scale) =>
        points.Select((point, i) => point + normal(i) * lifts[i] * scale).ToArray();

    /// Moves a border point sideways onto the exact line of the cut.
    private static Vector3 ToEdge(Region region, BodyPart part, Vector3 at, Vector3 normal)
    {
        const float step = 0.002f;
        var here = Measure(at);
        var slope =
            new Vector3(
                Measure(at + Vector3.UnitX * step) - here,
                Measure(at + Vector3.UnitY * step) - here,
                Measure(at + Vector3.UnitZ * step) - here
            ) / step;
        slope -= normal * Vector3.Dot(slope, normal);
        var move = slope.LengthSquared() > 0.05f ? -slope * here / slope.LengthSquared() : Vector3.Zero;
        return move.Length() > Snap ? Vector3.Normalize(move) * Snap : move;

        float Measure(Vector3 place) => region(new Spot(part, place, normal, 0.001f));
    }

    /// Smooths the cloth. Border points are smoothed only along the border.
    private static void Relax(
        Vector3[] points,
        CageQuad[] quads,
        List<(int Chart, (int Point, Vector2 Uv) From, (int Point, Vector2 Uv) To)> border,
        int rounds
    )
    {
        var neighbours = new List<int>[points.Length];
        for (var i = 0; i < points.Length; i++)
            neighbours[i] = new(4);
        foreach (var quad in quads)
        {
            Join(quad.A.Point, quad.B.Point);
            Join(quad.B.Point, quad.C.Point);
            Join(quad.C.Point, quad.D.Point);
            Join(quad.D.Point, quad.A.Point);
        }
        foreach (var (_, from, to) in border)
        {
            neighbours[from.Point] = [];
            neighbours[to.Point] = [];
        }
        foreach (var (_, from, to) in border)
            Join(from.Point, to.Point);

        for (var round = 0; round < rounds; round++)
        {
            var before = points.ToArray();
            for (var i = 0; i < points.Length; i++)
            {
                var sum = Vector3.Zero;
                foreach (var n in neighbours[i])
                    sum += before[n];
                points[i] = Vector3.Lerp(before[i], sum / neighbours[i].Count, 0.5f);
            }
        }

        void Join(int a, int b)
        {
            if (!neighbours[a].Contains(b))
                neighbours[a].Add(b);
            if (!neighbours[b].Contains(a))
                neighbours[b].Add(a);
        }
    }

    private static List<(int Chart, (int Point, Vector2 Uv) From, (int Point, Vector2 Uv) To)> BorderEdges(CageQuad[] quads)
    {
        var once = new Dictionary<(int, int), (int, (int, Vector2), (int, Vector2))>();
        foreach (var quad in quads)
        foreach (var (a, b) in Sides(quad))
            if (!once.Remove((b.Point, a.Point)))
                once[(a.Point, b.Point)] = (quad.Chart, a, b);
        return [.. once.Values];
    }

    private static ((int Point, Vector2 Uv) From, (int Point, Vector2 Uv) To)[] Sides(CageQuad quad) =>
        [(quad.A, quad.B), (quad.B, quad.C), (quad.C, quad.D), (quad.D, quad.A)];
}
