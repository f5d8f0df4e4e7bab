namespace Art.Cast;

/// A coarse mesh of quads. Smoothing turns it into a body; see Smoothing.
public sealed class Cage
{
    public List<Vector3> Points { get; } = [];
    public List<SkinWeights> Weights { get; } = [];

    /// The points on the wearer's build, for parts that follow the skin. Null means that the place follows from the bones.
    public List<Vector3?> OnBuild { get; } = [];

    public List<CageQuad> Quads { get; } = [];
    public List<Chart> Charts { get; } = [];

    public int Add(Vector3 point, SkinWeights weights, Vector3? onBuild = null)
    {
        Points.Add(point);
        Weights.Add(weights);
        OnBuild.Add(onBuild);
        return Points.Count - 1;
    }

    public int[] AddRing(IEnumerable<Vector3> points, SkinWeights weights) => points.Select(point => Add(point, weights)).ToArray();

    /// Joins rings into a tube. Both must run in the same direction; `flip` reverses the faces for mirrored limbs.
    public void AddTube(BodyPart part, IReadOnlyList<int[]> rings, bool closed = true, bool flip = false, float detail = 1)
    {
        var columns = closed ? rings[0].Length : rings[0].Length - 1;
        var across = Average(rings, Girth) / columns;
        var along = 0f;
        var chart = AddChart(part, detail);

        for (var row = 0; row + 1 < rings.Count; row++)
        {
            var height = Math.Max(0.004f, Enumerable.Range(0, rings[row].Length).Average(i => Distance(rings[row][i], rings[row + 1][i])));
            for (var column = 0; column < columns; column++)
            {
                var next = (column + 1) % rings[row].Length;
                AddQuad(
                    chart,
                    flip,
                    (rings[row][column], new Vector2(column * across, along)),
                    (rings[row][next], new Vector2((column + 1) * across, along)),
                    (rings[row + 1][next], new Vector2((column + 1) * across, along + height)),
                    (rings[row + 1][column], new Vector2(column * across, along + height))
                );
            }

            along += height;
        }
    }

    /// Closes a ring of an even number of points with quads around a middle point.
    public int AddCap(BodyPart part, int[] ring, Vector3 middle, SkinWeights weights, bool flip = false, float detail = 1)
    {
        var centre = Add(middle, weights);
        var size = Girth(ring) / 4;
        for (var i = 0; i < ring.Length; i += 2)
            AddSingle(part, flip, detail, size, ring[i], ring[i + 1], ring[(i + 2) % ring.Length], centre);
        return centre;
    }

    public void AddSingle(BodyPart part, bool flip, float detail, float size, int a, int b, int c, int d)
    {
        AddQuad(
            AddChart(part, detail),
            flip,
            (a, Vector2.Zero),
            (b, new Vector2(size, 0)),
            (c, new Vector2(size, size)),
            (d, new Vector2(0, size))
        );
    }

    private int AddChart(BodyPart part, float detail)
    {
        Charts.Add(new Chart(part, detail));
        return Charts.Count - 1;
    }

    private void AddQuad(int chart, bool flip, (int, Vector2) a, (int, Vector2) b, (int, Vector2) c, (int, Vector2) d) =>
        Quads.Add(flip ? new CageQuad(chart, a, d, c, b) : new CageQuad(chart, a, b, c, d));

    private float Distance(int a, int b) => Vector3.Distance(Points[a], Points[b]);

    private float Girth(int[] ring) => Enumerable.Range(0, ring.Length).Sum(i => Distance(ring[i], ring[(i + 1) % ring.Length]));

    private static float Average(IReadOnlyList<int[]> rings, Func<int[], float> measure) => rings.Average(measure);
}

/// A quad with its corners' places on its chart, in metres.
public readonly record struct CageQuad(
    int Chart,
    (int Point, Vector2 Uv) A,
    (int Point, Vector2 Uv) B,
    (int Point, Vector2 Uv) C,
    (int Point, Vector2 Uv) D
);

/// A flat piece of the painted skin. `Detail` multiplies its share of the texels.
public readonly record struct Chart(BodyPart Part, float Detail);
