/*
 * Make stacks 13 separate closed rings, each a thin tube with five sides, into a single mesh.
 * AddTurn appends one ring to the shared lists, and its indices count from the number of vertices
 * already there. Neighbouring rings lean opposite ways, so the threads cross.
 */
namespace Korrin.Visuals;

/// Threads wound crosswise around a body, from the knees to the shoulders.
internal static class CocoonMesh
{
    private const int Turns = 13;
    private const int Steps = 28;
    private const int Sides = 5;
    private const float Bottom = 0.4f;
    private const float Top = 1.42f;
    private const float Thickness = 0.03f;
    private const float Tilt = 0.07f;

    public static Mesh Make()
    {
        var vertices = new List<Vertex>();
        var corners = new List<int>();
        for (var i = 0; i < Turns; i++)
            AddTurn(i, vertices, corners);
        var mesh = new Mesh();
        mesh.SetVertices(vertices.ToArray());
        mesh.SetTriangles(corners.ToArray());
        return mesh;
    }

    private static void AddTurn(int turn, List<Vertex> vertices, List<int> corners)
    {
        var share = turn / (Turns - 1f);
        var height = float.Blend(Bottom, Top, share);
        // The cocoon is widest at the elbows.
        var width = 0.15f + 0.11f * MathF.Sin(MathF.PI * (0.15f + 0.7f * share));
        // The lean changes its sign with each ring and its size in threes: 0.07, 0.098, 0.126.
        var lean = (turn % 2 == 0 ? Tilt : -Tilt) * (1 + turn % 3 * 0.4f);
        var first = vertices.Count;
        for (var step = 0; step <= Steps; step++)
        {
            // Adding the turn only moves the place where the ring starts and ends.
            var (sin, cos) = MathF.SinCos(step * MathF.Tau / Steps + turn);
            var outwards = new Vector3(cos, 0, sin * 0.8f).Normalized;
            var middle = new Vector3(cos * width, height + cos * lean, sin * width * 0.8f);
            for (var side = 0; side < Sides; side++)
            {
                var (up, ahead) = MathF.SinCos(side * MathF.Tau / Sides);
                var normal = outwards * ahead + Vector3.Up * up;
                vertices.Add(new() { Position = middle + normal * Thickness, Normal = normal });
                // The last step repeats the place of the first to close the ring, and has no step
                // after it to join.
                if (step == Steps)
                    continue;
                var here = first + step * Sides + side;
                var next = first + step * Sides + (side + 1) % Sides;
                corners.AddRange([here, here + Sides, next, next, here + Sides, next + Sides]);
            }
        }
    }
}
