using System.Runtime.CompilerServices;

namespace Art.City;

/// Balls that merge into one soft shape: tree crowns, clouds, bushes.
public static class Blob
{
    public readonly record struct Ball(Vector3 Centre, float Radius);

    /// How much finer a single ball is built than its size requires, because all its corners are visible.
    const float Roundness = 4;

    static readonly (Vector3[] Points, int[] Triangles)[] Spheres = [.. Enumerable.Range(0, 6).Select(Icosphere)];

    /// Adds a shape. Its surface is found along rays from the middle. `flat` cuts it off softly below that height.
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    public static void Add(
        MeshBuilder mesh,
        ReadOnlySpan<Ball> balls,
        int detail,
        in Paint low,
        in Paint high,
        float flat = float.MinValue,
        float crease = 0.12f
    )
    {
        var largest = 0f;
        foreach (var ball in balls)
            largest = Math.Max(largest, ball.Radius);
        if (mesh.Detail(largest * 1.4f, detail, balls.Length == 1 ? Roundness : 1) is not { } fine)
            return;
        var (directions, triangles) = Spheres[fine];
        var middle = Vector3.Zero;
        var weight = 0f;
        foreach (var ball in balls)
        {
            var w = ball.Radius * ball.Radius;
            middle += ball.Centre * w;
            weight += w;
        }
        middle /= weight;

        var points = new Vector3[directions.Length];
        float bottom = float.MaxValue;
        float top = float.MinValue;
        for (var i = 0; i < points.Length; i++)
        {
            var reach = 0f;
            foreach (var ball in balls)
            {
                var offset = ball.Centre - middle;
                var along = Vector3.Dot(directions[i], offset);
                var inside = along * along - offset.LengthSquared() + ball.Radius * ball.Radius;
                if (inside <= 0)
                    continue;
                var far = along + MathF.Sqrt(inside);
                reach = SmoothMax(reach, far, crease * ball.Radius);
            }
            var p = middle + directions[i] * reach;
            if (p.Y < flat)
                p.Y = flat + (p.Y - flat) * 0.12f;
            points[i] = p;
            bottom = Math.Min(bottom, p.Y);
            top = Math.Max(top, p.Y);
        }
        mesh.Solid(points, triangles, low, high, bottom, top);
    }

    static float SmoothMax(float a, float b, float k)
    {
        var h = Math.Max(k - Math.Abs(a - b), 0) / k;
        return Math.Max(a, b) + h * h * k * 0.25f;
    }

    static (Vector3[], int[]) Icosphere(int detail)
    {
        var t = (1 + MathF.Sqrt(5)) / 2;
        var points = new List<Vector3>
        {
            new(-1, t, 0),
            new(1, t, 0),
            new(-1, -t, 0),
            new(1, -t, 0),
            new(0, -1, t),
            new(0, 1, t),
            new(0, -1, -t),
            new(0, 1, -t),
            new(t, 0, -1),
            new(t, 0, 1),
            new(-t, 0, -1),
            new(-t, 0, 1),
        };
        int[] triangles =
        [
            0,
            11,
            5,
            0,
            5,
            1,
            0,
            1,
            7,
            0,
            7,
            10,
            0,
            10,
            11,
            1,
            5,
            9,
            5,
            11,
            4,
            11,
            10,
            2,
            10,
            7,
            6,
            7,
            1,
            8,
            3,
            9,
            4,
            3,
            4,
            2,
            3,
            2,
            6,
            3,
            6,
            8,
            3,
            8,
            9,
            4,
            9,
            5,
            2,
            4,
            11,
            6,
            2,
            10,
            8,
            6,
            7,
            9,
            8,
            1,
        ];
        for (var level = 0; level < detail; level++)
        {
            var middles = new Dictionary<(int, int), int>();
            int Between(int a, int b)
            {
                var key = a < b ? (a, b) : (b, a);
                if (middles.TryGetValue(key, out var known))
                    return known;
                points.Add((points[a] + points[b]) / 2);
                return middles[key] = points.Count - 1;
            }
            var finer = new List<int>(triangles.Length * 4);
            for (var i = 0; i < triangles.Length; i += 3)
            {
                int a = triangles[i];
                int b = triangles[i + 1];
                int c = triangles[i + 2];
                int ab = Between(a, b);
                int bc = Between(b, c);
                int ca = Between(c, a);
                finer.AddRange([a, ab, ca, b, bc, ab, c, ca, bc, ab, bc, ca]);
            }
            triangles = [.. finer];
        }
        var sphere = points.Select(Vector3.Normalize).ToArray();
        for (var i = 0; i < triangles.Length; i += 3)
        {
            Vector3 a = sphere[triangles[i]];
            Vector3 b = sphere[triangles[i + 1]];
            Vector3 c = sphere[triangles[i + 2]];
            if (Vector3.Dot(Vector3.Cross(b - a, c - a), a) < 0)
                (triangles[i + 1], triangles[i + 2]) = (triangles[i + 2], triangles[i + 1]);
        }
        return (sphere, triangles);
    }
}

public sealed partial class MeshBuilder
{
    /// How often a ball's faces are split at this grain; null if it is too small to be visible.
    public int? Detail(float radius, int most, float roundness = 1)
    {
        if (_grain == 0)
            return most;
        if (IsSilent || radius * 2 < _grain)
            return null;
        return Math.Clamp((int)MathF.Log2(radius * roundness / _grain * 0.5f), 0, most);
    }

    /// Adds a pointed leaf, shaded as part of its tree's crown.
    public void Leaf(Frame frame, float size, Vector3 normal, in Paint paint)
    {
        if (size < _grain * 2)
            return;
        Reserve(4, 12);
        int a = Add(frame.Point(-size * 0.5f, 0, 0), normal, default, paint);
        int b = Add(frame.Point(0, size, 0), normal, default, paint);
        int c = Add(frame.Point(size * 0.5f, 0, 0), normal, default, paint);
        int d = Add(frame.Point(0, -size, 0), normal, default, paint);
        Quad(a, b, c, d);
        Quad(d, c, b, a);
    }

    /// Adds a blade of grass, lit like the ground below it.
    public void Blade(Vector3 left, Vector3 right, Vector3 tip, in Paint low, in Paint high)
    {
        if (tip.Y - left.Y < _grain * 1.5f)
            return;
        Reserve(3, 6);
        int a = Add(left, Vector3.UnitY, default, low);
        int b = Add(right, Vector3.UnitY, default, low);
        int c = Add(tip, Vector3.UnitY, default, high);
        Triangle(a, c, b);
        Triangle(b, c, a);
    }

    /// Adds a closed smooth shape, coloured from bottom to top.
    public void Solid(Vector3[] points, int[] triangles, in Paint low, in Paint high, float bottom, float top)
    {
        Reserve(points.Length, triangles.Length);
        var normals = new Vector3[points.Length];
        for (var i = 0; i < triangles.Length; i += 3)
        {
            int a = triangles[i];
            int b = triangles[i + 1];
            int c = triangles[i + 2];
            var n = Vector3.Cross(points[b] - points[a], points[c] - points[a]);
            normals[a] += n;
            normals[b] += n;
            normals[c] += n;
        }
        var first = _chunk.VertexCount;
        var middle = Middle(points);
        var radius = points.Sum(p => Vector3.Distance(p, middle)) / Math.Max(points.Length, 1);
        var wide = points.Sum(p => (p - middle with { Y = p.Y }).Length()) / Math.Max(points.Length, 1);
        var paint = low.Kind == Kind.Leaf ? low.Laid(Pattern.Foliage) : low;
        for (var i = 0; i < points.Length; i++)
        {
            // A pattern runs around the shape in both directions from the front, so that it has no visible seam there.
            var away = points[i] - middle;
            var rise = MathF.Atan2(away.Y, (away with { Y = 0 }).Length());
            Vector2 around = new(MathF.Abs(MathF.Atan2(away.X, away.Z)) * wide, (away.Y + rise * radius) * 0.6f);
            Add(
                points[i],
                normals[i].LengthSquared() < 1e-12f ? Vector3.UnitY : normals[i],
                paint.IsGround ? new(away.X, away.Z) : around,
                paint.Mix(high, (points[i].Y - bottom) / (top - bottom + 1e-3f))
            );
        }
        foreach (var index in triangles)
            _chunk.Indices[_chunk.IndexCount++] = (ushort)(first + index);
    }
}
