namespace Art.City;

/// A solid body: something to stand on, run up or bump into. Boxes and capsules have a size; hulls and meshes have corners around the
/// middle.
public sealed record Solid(Matter Matter, ShapeKind Kind, Vector3 Middle, Quaternion Rotation, Vector3 Size)
{
    public Vector3[] Corners { get; init; } = [];

    /// The triangles of a mesh: three corners each, clockwise seen from outside.
    public int[] Triangles { get; init; } = [];

    const float Square = 0.06f; // metres that a box may stray from its outline

    /// A solid block over an outline whose corners run clockwise.
    public static Solid Prism(Matter matter, ReadOnlySpan<Vector2> outline, float low, float high)
    {
        var middle = Outline.Middle(outline);
        var centre = new Vector3(middle.X, (low + high) / 2, middle.Y);
        if (
            outline.Length == 4
            && Vector2.Distance(outline[0] + outline[2], outline[1] + outline[3]) < Square
            && Math.Abs(Vector2.Distance(outline[0], outline[2]) - Vector2.Distance(outline[1], outline[3])) < Square
        )
        {
            var forward = outline[1] - outline[0];
            return new(
                matter,
                ShapeKind.Box,
                centre,
                Turned(MathF.Atan2(forward.X, forward.Y)),
                new(Outline.Side(outline, 1), high - low, Outline.Side(outline, 0))
            );
        }
        var corners = new Vector3[outline.Length * 2];
        for (var i = 0; i < outline.Length; i++)
        {
            corners[i] = new Vector3(outline[i].X, low, outline[i].Y) - centre;
            corners[i + outline.Length] = corners[i] with { Y = high - centre.Y };
        }
        return new(matter, ShapeKind.Hull, centre, Quaternion.Identity, default) { Corners = corners };
    }

    /// A solid made of the convex hull of points in a frame.
    public static Solid Hull(Matter matter, Frame frame, ReadOnlySpan<Vector3> points)
    {
        var corners = new Vector3[points.Length];
        var middle = Vector3.Zero;
        for (var i = 0; i < corners.Length; i++)
            middle += corners[i] = frame.Point(points[i]);
        middle /= corners.Length;
        for (var i = 0; i < corners.Length; i++)
            corners[i] -= middle;
        return new(matter, ShapeKind.Hull, middle, Quaternion.Identity, default) { Corners = corners };
    }

    /// A solid of revolution from a profile of (radius, height).
    public static Solid Round(Matter matter, Frame frame, params ReadOnlySpan<Vector2> profile) => Hull(matter, frame, Rings(profile));

    /// The corners of a solid of revolution.
    public static Vector3[] Rings(params ReadOnlySpan<Vector2> profile)
    {
        const int sides = 10;
        var corners = new List<Vector3>();
        foreach (var ring in profile)
            for (var i = 0; i < (ring.X > 0 ? sides : 1); i++)
            {
                var (sin, cos) = MathF.SinCos(i * MathF.Tau / sides);
                corners.Add(new(sin * ring.X, ring.Y, cos * ring.X));
            }
        return [.. corners];
    }

    /// Solid ground over rows of points, in the form that `MeshBuilder.Skin` uses.
    public static Solid Land(Matter matter, Vector3[][] rows)
    {
        int n = rows[0].Length;
        int m = rows.Length;
        var centre = rows[m / 2][n / 2];
        var corners = new Vector3[n * m];
        var triangles = new List<int>(n * m * 6);
        for (var j = 0; j < m; j++)
        for (var i = 0; i < n; i++)
        {
            corners[j * n + i] = rows[j][i] - centre;
            if (j + 1 == m || i + 1 == n)
                continue;
            int a = j * n + i;
            int b = a + 1;
            triangles.AddRange([a, a + n, b + n, a, b + n, b]);
        }
        return new(matter, ShapeKind.Mesh, centre, Quaternion.Identity, default) { Corners = corners, Triangles = [.. triangles] };
    }

    /// A rotation in radians, clockwise seen from above.
    public static Quaternion Turned(float yaw) => Quaternion.CreateFromAxisAngle(Vector3.UnitY, yaw);

    public static Quaternion Turned(in Frame frame)
    {
        Vector3 x = Vector3.Normalize(frame.X);
        Vector3 y = Vector3.Normalize(frame.Y);
        Vector3 z = Vector3.Normalize(frame.Z);
        return Quaternion.CreateFromRotationMatrix(new(x.X, x.Y, x.Z, 0, y.X, y.Y, y.Z, 0, z.X, z.Y, z.Z, 0, 0, 0, 0, 1));
    }
}
