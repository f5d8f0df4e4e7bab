namespace Korrin.Visuals;

/// A quarter of a painting that was torn twice. Points are pixels of the painting, relative to its middle.
public static class TornPaperMesh
{
    private const int Steps = 14;
    private const float Ruggedness = 5;
    private const float Swing = 13;

    private static readonly Vector2 Half = new Vector2(Painting.Width, Painting.Height) / 2;

    /// The quarter with this number: 1 to 4, clockwise from the upper left.
    public static Mesh? Make(string number)
    {
        if (!int.TryParse(number, out var piece) || piece is < 1 or > 4)
            return null;
        var side = new Vector2(piece is 1 or 4 ? -1 : 1, piece is 1 or 2 ? 1 : -1);
        var rim = new List<Vector2> { Half * side };
        // The outline leads from one outer edge along both tears to the other outer edge.
        for (var i = Steps; i > 0; i--)
            rim.Add(Upright(side.Y * i / Steps));
        for (var i = 0; i <= Steps; i++)
            rim.Add(Level(side.X * i / Steps));
        if (side.X * side.Y > 0)
            rim.Reverse();

        var middle = Half * side / 2;
        var mesh = new Mesh();
        mesh.SetVertices([Corner(middle), .. rim.Select(Corner)]);
        mesh.SetTriangles([.. Enumerable.Range(0, rim.Count).SelectMany(i => new[] { 0, i + 1, (i + 1) % rim.Count + 1 })]);
        return mesh;
    }

    private static Vertex Corner(Vector2 at) => new(new(at, 0), -Vector3.UnitZ, at / Half / 2 + new Vector2(0.5f));

    private static Vector2 Upright(float share) => new(Tear(share, 2.1f), Half.Y * share);

    private static Vector2 Level(float share) => new(Half.X * share, Tear(share, 3.7f));

    /// How far a tear deviates from its line. Both tears cross in the middle.
    private static float Tear(float share, float kind) =>
        share == 0
            ? 0
            : MathF.Sin(share * kind * 1.7f) * Swing
                + (Noise.Grain((int)(share * Steps * 2) + 40, (int)(kind * 10)) - 0.5f) * 2 * Ruggedness;
}
