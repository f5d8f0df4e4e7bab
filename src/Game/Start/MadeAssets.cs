/*
 * Makes meshes in code for asset paths that have no file to read. AddTo gives the asset store a
 * function that compares a path with the constants and calls the matching maker; any other path
 * gives null. The makers here fill an array or list of vertices, most add triangles, and each
 * returns a new mesh. They share no changing state, so a shape depends only on its path and the
 * numbers passed in.
 */
using Korrin.UI;

namespace Korrin.Visuals;

/// Assets that are made by code, and that documents may name.
public static class MadeAssets
{
    /// <summary>
    /// Documents name these paths, and the switch compares them exactly, capitals included. A path
    /// changed here must be changed in the documents too.
    /// </summary>
    private const string GroundRing = "Shapes/GroundRing";
    private const string Crown = "Shapes/Crown";
    private const string Cocoon = "Shapes/Cocoon";
    private const string Stone = "Shapes/Stone";
    private const string RangeCircle = "Shapes/RangeCircle";
    private const string Curtain = "Shapes/Curtain";
    private const string Wall = "Shapes/SaltWall";
    private const string Boards = "Shapes/Boards";
    private const string TornPaper = "Shapes/TornPaper";
    /// <summary>
    /// The closing slash belongs to the prefix: "Shapes/Signs/Arrow" would hand "Arrow" to
    /// SignMesh.
    /// </summary>
    private const string Signs = "Shapes/Signs/";
    private const string Funnel = "Shapes/Funnel";
    private const string Lining = "Shapes/FunnelLining";
    private const string Flame = "Shapes/Flame";
    private const int RingCorners = 24;

    /// Adds them all. Call it before the first document is loaded.
    public static void AddTo(AssetStore assets)
    {
        GamePictures.AddTo(assets);
        CastSkins.AddTo(assets);
        // Exact paths are tried before the two prefixes. The long and sharp stones use the same
        // maker as the plain one and differ just in the numbers for its dents.
        assets.MakeWith(path =>
            path switch
            {
                GroundRing => MakeRing(0.25f, 0.25f),
                Crown => MakeRing(0.9f, 2.2f),
                Cocoon => CocoonMesh.Make(),
                Stone => MakeStone(11, 7, 9, 5),
                Stone + "Long" => MakeStone(4, 9, 3, 6),
                Stone + "Sharp" => MakeStone(17, 6, 14, 12),
                RangeCircle => MakeRangeCircle(),
                Curtain => MakeCurtain(),
                Wall => MakeCurtain(isWall: true),
                Boards => MakeBoards(),
                Funnel => FunnelMesh.Make(isInside: false),
                Lining => FunnelMesh.Make(isInside: true),
                Flame => FlameMesh.Make(),
                _ when path.StartsWith(TornPaper, StringComparison.Ordinal) => TornPaperMesh.Make(path[TornPaper.Length..]),
                _ when path.StartsWith(Signs, StringComparison.Ordinal) => SignMesh.Make(path[Signs.Length..]),
                _ => null,
            }
        );
    }

    /// A ring that emits dust or water particles, which fly outwards and rise so much for each metre.
    private static Mesh MakeRing(float radius, float rise)
    {
        // The ring gets vertices but no triangles: each corner is a point to emit from, with its
        // normal as the direction of flight.
        var corners = new Vertex[RingCorners];
        for (var i = 0; i < RingCorners; i++)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / RingCorners);
            // The direction is one part outwards and `rise` parts up, then brought to length 1. A
            // rise of 0.25 gives about 0.97 outwards and 0.24 up; 2.2 gives about 0.41 and 0.91, a
            // steep crown.
            corners[i] = new() { Position = new(cos * radius, 0, sin * radius), Normal = new Vector3(cos, rise, sin).Normalized };
        }
        var ring = new Mesh();
        ring.SetVertices(corners);
        return ring;
    }

    /// A thin line on the ground, one metre across.
    private static Mesh MakeRangeCircle()
    {
        const int corners = 64;
        var line = new Vertex[corners * 2];
        var triangles = new List<int>();
        for (var i = 0; i < corners; i++)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / corners);
            // Side 0 is the outer edge at 0.5 and side 1 the inner one at 0.492, so the line is 8
            // mm wide. Outer corners get even indexes and inner ones odd.
            for (var side = 0; side < 2; side++)
                line[i * 2 + side] = new() { Position = new Vector3(cos, 0, sin) * (side == 0 ? 0.5f : 0.492f), Normal = Vector3.Up };
            var a = i * 2;
            // The remainder closes the circle: for i = 63 the next pair is 0, not 128, which would
            // lie past the end of the array.
            var b = (i + 1) % corners * 2;
            // Two triangles fill the piece between neighbouring pairs. The first piece gives 0, 1,
            // 2 and 2, 1, 3.
            triangles.AddRange([a, a + 1, b, b, a + 1, b + 1]);
        }
        var circle = new Mesh();
        circle.SetVertices(line);
        circle.SetTriangles([.. triangles]);
        return circle;
    }

    /// A curtain round a circle one metre across, one metre high: in folds, dense below and transparent above. A wall is dense up to its
    /// broken edge.
    private static Mesh MakeCurtain(bool isWall = false)
    {
        const int folds = 180;
        const int rows = 4;
        // One more column than folds, and one more row. The last column stands at the same angle
        // as the first but has its own texture coordinate, 180 instead of 0. That makes 181 * 5 =
        // 905 corners.
        var corners = new Vertex[(folds + 1) * (rows + 1)];
        var triangles = new List<int>();
        for (var fold = 0; fold <= folds; fold++)
        {
            var (sin, cos) = MathF.SinCos(fold * MathF.Tau / folds);
            // The two waves add at most 0.14 either way, so a wall's edge stays between 0.72 and 1
            // metre. A curtain ends evenly at 1.
            var top = isWall ? 0.86f + 0.1f * MathF.Sin(fold * 2.4f) + 0.04f * MathF.Sin(fold * 5.1f) : 1;
            for (var row = 0; row <= rows; row++)
            {
                var height = row / (float)rows;
                // A curtain fades linearly with height: every third column goes from 0.8 at the
                // ground through 0.4 halfway to 0 at the top, the others from 0.45.
                var cover = isWall ? 1 : (1 - height) * (fold % 3 == 0 ? 0.8f : 0.45f);
                // The folds are drawn by shade and cover alone; the radius is 0.5 in every column.
                // 180 divides by 3, so the pattern also fits where the circle closes.
                var light = fold % 3 == 0 ? 1 : 0.84f;
                corners[fold * (rows + 1) + row] = new(
                    new(cos * 0.5f, height * top, sin * 0.5f),
                    new(cos, 0, sin),
                    new(fold, height),
                    new(light, light, light, cover)
                );
                // The last column and the top row have no neighbour to join to. They only supply
                // corners for the cells before them.
                if (fold == folds || row == rows)
                    continue;
                // Corners are stored column by column, so a + 1 is the corner above a, and b is
                // the same row in the next column, 5 indexes on.
                var a = fold * (rows + 1) + row;
                var b = (fold + 1) * (rows + 1) + row;
                triangles.AddRange([a, a + 1, b, b, a + 1, b + 1]);
            }
        }
        var curtain = new Mesh();
        curtain.SetVertices(corners);
        curtain.SetTriangles([.. triangles]);
        return curtain;
    }

    /// A metre of a stage: three slightly different planks across it.
    private static Mesh MakeBoards()
    {
        const int planks = 3;
        const float gap = 0.022f;
        const float thickness = 0.22f;
        var cube = Mesh.Cube();
        var corners = new List<Vertex>();
        var triangles = new List<int>();
        for (var plank = 0; plank < planks; plank++)
        {
            var shade = plank switch
            {
                0 => 1,
                1 => 0.9f,
                _ => 0.96f,
            };
            // The indexes must be added before this plank's corners: corners.Count is then still
            // the index of its first corner. In the other order they would point past it.
            foreach (var corner in cube.Triangles())
                triangles.Add(corners.Count + corner);
            // For a cube of side 1 round the origin, each plank is about 0.311 wide, with centres
            // at -1/3, 0 and 1/3. Half a gap is left at both outer edges, so boards laid in a row
            // keep the same gap. The upper side lies at height 0.
            foreach (var vertex in cube.Vertices)
                corners.Add(
                    vertex with
                    {
                        Position =
                            vertex.Position * new Vector3(1, thickness, 1f / planks - gap)
                            + new Vector3(0, -thickness / 2, (plank + 0.5f) / planks - 0.5f),
                        Color = new(shade, shade, shade),
                    }
                );
        }
        var boards = new Mesh();
        boards.SetVertices([.. corners]);
        boards.SetTriangles([.. triangles]);
        return boards;
    }

    /// A ball with dents, as a stone.
    private static Mesh MakeStone(float x, float y, float z, float skew)
    {
        var ball = Mesh.Sphere();
        // Works on a copy of the ball's corners; their number and order stay the same, which is
        // why the ball's triangles can be used again below.
        var corners = ball.Vertices.ToArray();
        for (var i = 0; i < corners.Length; i++)
        {
            var at = corners[i].Position;
            // The factor lies between 0.72 and 1, so dents go inwards and the stone never grows
            // beyond the ball. It depends on the position alone, so corners that share a place
            // move together and the surface does not tear.
            corners[i].Position = at * (0.86f + 0.14f * MathF.Sin(at.X * x + at.Y * y) * MathF.Cos(at.Z * z - at.Y * skew));
        }
        var stone = new Mesh();
        stone.SetVertices(corners);
        stone.SetTriangles(ball.Triangles());
        return stone;
    }
}
