using Korrin.UI;

namespace Korrin.Visuals;

/// What documents may name although code makes it.
public static class MadeAssets
{
    private const string GroundRing = "Shapes/GroundRing", Cocoon = "Shapes/Cocoon", Stone = "Shapes/Stone", RangeCircle = "Shapes/RangeCircle";
    private const int RingCorners = 24;

    /// Before the first document is loaded.
    public static void AddTo(AssetStore assets)
    {
        GamePictures.AddTo(assets);
        CastSkins.AddTo(assets);
        assets.MakeWith(path => path switch { GroundRing => MakeGroundRing(), Cocoon => CocoonMesh.Make(), Stone => MakeStone(), RangeCircle => MakeRangeCircle(), _ => null });
    }

    /// Dust is born on it and flies outwards, a little upwards.
    private static Mesh MakeGroundRing()
    {
        var corners = new Vertex[RingCorners];
        for (var i = 0; i < RingCorners; i++)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / RingCorners);
            corners[i] = new() { Position = new(cos * 0.25f, 0, sin * 0.25f), Normal = new Vector3(cos, 0.25f, sin).Normalized };
        }
        var ring = new Mesh();
        ring.SetVertices(corners);
        return ring;
    }

    /// A thin line on the ground, one metre across.
    private static Mesh MakeRangeCircle()
    {
        const int corners = 64;
        var (line, triangles) = (new Vertex[corners * 2], new List<int>());
        for (var i = 0; i < corners; i++)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / corners);
            for (var side = 0; side < 2; side++) line[i * 2 + side] = new() { Position = new Vector3(cos, 0, sin) * (side == 0 ? 0.5f : 0.492f), Normal = Vector3.Up };
            var (a, b) = (i * 2, (i + 1) % corners * 2);
            triangles.AddRange([a, a + 1, b, b, a + 1, b + 1]);
        }
        var circle = new Mesh();
        circle.SetVertices(line);
        circle.SetTriangles([.. triangles]);
        return circle;
    }

    /// A ball that somebody has knocked about.
    private static Mesh MakeStone()
    {
        var ball = Mesh.Sphere();
        var corners = ball.Vertices.ToArray();
        for (var i = 0; i < corners.Length; i++)
        {
            var at = corners[i].Position;
            corners[i].Position = at * (0.86f + 0.14f * MathF.Sin(at.X * 11 + at.Y * 7) * MathF.Cos(at.Z * 9 - at.Y * 5));
        }
        var stone = new Mesh();
        stone.SetVertices(corners);
        stone.SetTriangles(ball.Triangles());
        return stone;
    }
}
