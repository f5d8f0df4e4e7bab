namespace Art.City;

public sealed partial class MeshBuilder
{
    const float FinestBevel = 0.016f; // metres

    static readonly ushort[] BevelledBox = ConnectBevelledBox();

    /// Faces towards -x, x, -y, y, -z, z.
    static readonly ushort[][] BoxFaces = ConnectBox();

    /// Adds a box whose edges are bevelled by `bevel` metres. The bevel shares its vertices with the faces, so light changes softly over
    /// the edge without further vertices.
    public void Box(Vector3 min, Vector3 max, in Paint paint, float bevel = 0.03f, Hidden hidden = Hidden.None)
    {
        var half = (max - min) / 2;
        if (Skips(half.X * 2, half.Y * 2, half.Z * 2))
            return;
        Reserve(24, BevelledBox.Length);
        var centre = (min + max) / 2;
        bevel = IsPlain ? 0 : Math.Min(bevel, 0.45f * Math.Min(half.X, Math.Min(half.Y, half.Z)));
        if (bevel < FinestBevel)
            bevel = 0;
        var first = _chunk.VertexCount;
        var hasGrain = paint.Pattern == (byte)Pattern.Grain;
        for (var corner = 0; corner < 8; corner++)
        {
            var sign = new Vector3(corner & 1, corner >> 1 & 1, corner >> 2) * 2 - Vector3.One;
            var inner = half - new Vector3(bevel);
            var uv = paint.IsLaid ? half * (sign + Vector3.One) : default; // in metres, for paints with a pattern
            Add(centre + sign * inner with { X = half.X }, Vector3.UnitX * sign.X, Lay(uv, 2, 1), paint);
            Add(centre + sign * inner with { Y = half.Y }, Vector3.UnitY * sign.Y, Lay(uv, 0, 2), paint);
            Add(centre + sign * inner with { Z = half.Z }, Vector3.UnitZ * sign.Z, Lay(uv, 0, 1), paint);
        }
        if (bevel > 0)
            foreach (var index in BevelledBox)
                _chunk.Indices[_chunk.IndexCount++] = (ushort)(first + index);
        else
            for (var face = 0; face < BoxFaces.Length; face++)
            {
                if (((int)hidden >> face & 1) != 0)
                    continue;
                foreach (var index in BoxFaces[face])
                    _chunk.Indices[_chunk.IndexCount++] = (ushort)(first + index);
            }

        // Grain runs along a face's longer side.
        Vector2 Lay(Vector3 at, int u, int v) => hasGrain && half[v] > half[u] ? new(at[v], at[u]) : new(at[u], at[v]);
    }

    /// Adds a box that is centred on a point of the ground.
    public void Block(
        float x,
        float y,
        float z,
        float width,
        float height,
        float depth,
        in Paint paint,
        float bevel = 0.03f,
        Hidden hidden = Hidden.None
    ) => Box(new Vector3(x - width / 2, y, z - depth / 2), new Vector3(x + width / 2, y + height, z + depth / 2), paint, bevel, hidden);

    static ushort[][] ConnectBox()
    {
        var faces = new ushort[6][];
        for (var face = 0; face < 6; face++)
        {
            int axis = face / 2;
            int u = 1 << (axis + 1) % 3;
            int v = 1 << (axis + 2) % 3;
            int side = (face & 1) << axis;
            int[] corners = [side, side | u, side | u | v, side | v];
            if ((face & 1) == 0)
                Array.Reverse(corners);
            ushort At(int i) => (ushort)(corners[i] * 3 + axis);
            faces[face] = [At(0), At(1), At(2), At(0), At(2), At(3)];
        }
        return faces;
    }

    static ushort[] ConnectBevelledBox()
    {
        var result = new List<ushort>();
        Vector3 Place(int i) // a corner of a unit box with a bevel of a half
        {
            int corner = i / 3;
            int axis = i % 3;
            var sign = new Vector3(corner & 1, corner >> 1 & 1, corner >> 2) * 2 - Vector3.One;
            return sign * new Vector3(axis == 0 ? 1 : 0.5f, axis == 1 ? 1 : 0.5f, axis == 2 ? 1 : 0.5f);
        }
        void Face(int a, int b, int c)
        {
            Vector3 pa = Place(a);
            Vector3 pb = Place(b);
            Vector3 pc = Place(c);
            var outward = Vector3.Dot(Vector3.Cross(pb - pa, pc - pa), pa + pb + pc) > 0;
            result.AddRange(outward ? [(ushort)a, (ushort)b, (ushort)c] : [(ushort)a, (ushort)c, (ushort)b]);
        }
        void Patch(int a, int b, int c, int d)
        {
            Face(a, b, c);
            Face(a, c, d);
        }

        for (var axis = 0; axis < 3; axis++)
        {
            int u = 1 << (axis + 1) % 3;
            int v = 1 << (axis + 2) % 3;
            for (var side = 0; side <= 1 << axis; side += 1 << axis)
                Patch(side * 3 + axis, (side | u) * 3 + axis, (side | u | v) * 3 + axis, (side | v) * 3 + axis);
            foreach (var corner in new[] { 0, u, v, u | v }) // the edges along this axis
            {
                var end = corner | 1 << axis;
                int p = (axis + 1) % 3;
                int q = (axis + 2) % 3;
                Patch(corner * 3 + p, end * 3 + p, end * 3 + q, corner * 3 + q);
            }
        }
        for (var corner = 0; corner < 8; corner++)
            Face(corner * 3, corner * 3 + 1, corner * 3 + 2);
        return [.. result];
    }

    /// Adds a bar between two points.
    public void Beam(Vector3 from, Vector3 to, float width, float height, in Paint paint, float bevel = 0.02f, Hidden hidden = Hidden.None)
    {
        var keep = At;
        var length = Vector3.Distance(from, to);
        if (length < 1e-3f)
            return;
        var local = Frame.Facing(from, to - from);
        At = new Frame(keep.Point(local.Origin), keep.Direction(local.X), keep.Direction(local.Y), keep.Direction(local.Z));
        Box(new Vector3(-width / 2, -height / 2, 0), new Vector3(width / 2, height / 2, length), paint, bevel, hidden);
        At = keep;
    }

    /// Rotates a profile of (radius, height) around the vertical. Without `smooth`, each step of the profile has its own normal.
    public void Lathe(Vector3 centre, ReadOnlySpan<Vector2> profile, int sides, in Paint paint, bool smooth = false)
    {
        var radius = 0f;
        foreach (var p in profile)
            radius = Math.Max(radius, p.X);
        if (Skips(radius * 2, radius * 2, Math.Abs(profile[^1].Y - profile[0].Y)))
            return;
        sides = Sides(radius, sides);
        if (IsPlain)
            profile = Simplify(profile);
        // A pattern fits a whole number of times around the shape, and follows the profile upwards.
        var size = Patterns.SizeOf(paint.Pattern);
        var around = MathF.Tau * radius;
        var side = paint.IsLaid ? (around < size ? around : MathF.Round(around / size) * size) / sides : 1;
        var risen = 0f;
        for (var i = 0; i + 1 < profile.Length; i++)
        {
            Vector2 a = profile[i];
            Vector2 b = profile[i + 1];
            Reserve((sides + 1) * 2, sides * 6);
            var na = Outward(b - a);
            var nb = na;
            if (smooth)
            {
                if (i > 0)
                    na = Vector2.Normalize(na + Outward(a - profile[i - 1]));
                if (i + 2 < profile.Length)
                    nb = Vector2.Normalize(nb + Outward(profile[i + 2] - b));
            }
            var first = _chunk.VertexCount;
            var isFloor = a.Y == b.Y;
            var (low, high) = paint.IsLaid ? (risen, risen += Vector2.Distance(a, b)) : (a.Y, b.Y);
            for (var s = 0; s <= sides; s++)
            {
                var (sin, cos) = MathF.SinCos(MathF.Tau * s / sides);
                Add(
                    centre + new Vector3(sin * a.X, a.Y, cos * a.X),
                    new Vector3(sin * na.X, na.Y, cos * na.X),
                    isFloor ? new Vector2(sin, cos) * a.X : Wrap(s * side, low, paint),
                    paint
                );
                Add(
                    centre + new Vector3(sin * b.X, b.Y, cos * b.X),
                    new Vector3(sin * nb.X, nb.Y, cos * nb.X),
                    isFloor ? new Vector2(sin, cos) * b.X : Wrap(s * side, high, paint),
                    paint
                );
            }
            for (var s = 0; s < sides; s++)
            {
                var at = first + s * 2;
                if (b.X > 1e-4f)
                    Triangle(at, at + 3, at + 1);
                if (a.X > 1e-4f)
                    Triangle(at, at + 2, at + 3);
            }
        }
        static Vector2 Wrap(float around, float up, in Paint paint) =>
            paint.Pattern == (byte)Pattern.Grain ? new(up, around) : new(around, up);
        static Vector2 Outward(Vector2 step) => Vector2.Normalize(new Vector2(step.Y, -step.X));
    }

    Vector2[] Simplify(ReadOnlySpan<Vector2> profile)
    {
        var kept = new List<Vector2>(profile.Length) { profile[0] };
        for (var i = 1; i + 1 < profile.Length; i++)
            if (Vector2.Distance(kept[^1], profile[i]) > _grain * 0.5f)
                kept.Add(profile[i]);
        kept.Add(profile[^1]);
        return [.. kept];
    }

    public void Cylinder(Vector3 foot, float radius, float height, int sides, in Paint paint, float bevel = 0.03f, float topRadius = -1)
    {
        if (topRadius < 0)
            topRadius = radius;
        bevel = Math.Min(bevel, Math.Min(topRadius, height) * 0.4f);
        Lathe(foot, [new(radius, 0), new(topRadius, height - bevel), new(topRadius - bevel, height), new(0, height)], sides, paint);
    }

    static float Length(ReadOnlySpan<Vector3> path)
    {
        var length = 0f;
        for (var i = 1; i < path.Length; i++)
            length += Vector3.Distance(path[i - 1], path[i]);
        return length;
    }

    /// Adds a rope along a path of many points: three strands twisted around each other.
    public void Rope(ReadOnlySpan<Vector3> path, float radius, in Paint paint)
    {
        const int strands = 3;
        var turn = MathF.Tau / (radius * 7); // radians a metre
        for (var strand = 0; strand < strands; strand++)
        {
            var line = path.ToArray();
            var length = 0f;
            for (var i = 0; i < line.Length; i++)
            {
                if (i > 0)
                    length += Vector3.Distance(path[i - 1], path[i]);
                var along = Frame.Facing(default, path[Math.Min(i + 1, path.Length - 1)] - path[Math.Max(i - 1, 0)]);
                var (sin, cos) = MathF.SinCos(length * turn + strand * MathF.Tau / strands);
                line[i] += (along.X * cos + along.Y * sin) * radius * 0.5f;
            }
            Tube(line, radius * 0.55f, 8, paint);
        }
    }

    /// Adds a round bar along a path.
    public void Tube(ReadOnlySpan<Vector3> path, float radius, int sides, in Paint paint, float endRadius = -1)
    {
        if (endRadius < 0)
            endRadius = radius;
        if (Skips(radius * 2, radius * 2, IsPlain ? Length(path) : 0))
            return;
        sides = Sides(radius, sides);
        Reserve(path.Length * (sides + 1), path.Length * sides * 6);
        var first = _chunk.VertexCount;
        var right = Vector3.Zero;
        var gone = 0f;
        for (var i = 0; i < path.Length; i++)
        {
            var forward = Vector3.Normalize(path[Math.Min(i + 1, path.Length - 1)] - path[Math.Max(i - 1, 0)]);
            right = i == 0 ? Frame.Facing(default, forward).X : Vector3.Normalize(right - forward * Vector3.Dot(right, forward));
            var up = Vector3.Cross(forward, right);
            var r = radius + (endRadius - radius) * i / (path.Length - 1);
            gone += Vector3.Distance(path[Math.Max(i - 1, 0)], path[i]);
            for (var s = 0; s <= sides; s++)
            {
                var (sin, cos) = MathF.SinCos(MathF.Tau * s / sides);
                var n = right * cos + up * sin;
                Add(path[i] + n * r, n, paint.IsLaid ? new(gone, MathF.Tau * radius * s / sides) : default, paint);
            }
        }
        for (var i = 0; i + 1 < path.Length; i++)
        for (var s = 0; s < sides; s++)
        {
            var at = first + i * (sides + 1) + s;
            Quad(at, at + 1, at + sides + 2, at + sides + 1);
        }
    }

    /// Adds a smooth surface over rows of points. Seen from outside, each row runs to the right, and the next row is above it.
    public void Skin(Vector3[][] rows, in Paint paint, bool closed = false, Func<int, int, Paint>? paintAt = null, Vector2? cell = null)
    {
        // The mean distance between points in metres.
        var size =
            cell
            ?? (paint.IsGround ? new(Vector3.Distance(rows[0][0], rows[0][1]), Vector3.Distance(rows[0][0], rows[1][0])) : Vector2.One);
        if (IsPlain)
        {
            var steps = Thin(ref rows, closed);
            if (rows.Length < 2 || rows[0].Length < 2)
                return;
            size *= steps;
            if (paintAt is { } fine)
                paintAt = (i, j) => fine((int)(i * steps.X), (int)(j * steps.Y));
        }
        int n = rows[0].Length;
        int m = rows.Length;
        Reserve(n * m, n * m * 6);
        var first = _chunk.VertexCount;
        // For surfaces that are not ground, the rows may have any distances.
        var (us, vs) = paint.Kind == Kind.Plain ? (Way(rows[m / 2]), Way([.. rows.Select(row => row[n / 2])])) : default;
        for (var j = 0; j < m; j++)
        for (var i = 0; i < n; i++)
        {
            var across = rows[j][closed ? (i + 1) % n : Math.Min(i + 1, n - 1)] - rows[j][closed ? (i + n - 1) % n : Math.Max(i - 1, 0)];
            var along = rows[Math.Min(j + 1, m - 1)][i] - rows[Math.Max(j - 1, 0)][i];
            var normal = Vector3.Cross(along, across);
            if (normal.LengthSquared() < 1e-10f)
                normal = rows[j][i] - Middle(rows[m / 2]);
            Add(rows[j][i], normal, us is null ? new Vector2(i, j) * size : new(us[i], vs![j]), paintAt?.Invoke(i, j) ?? paint);
        }
        for (var j = 0; j + 1 < m; j++)
        for (var i = 0; i < (closed ? n : n - 1); i++)
        {
            int a = first + j * n + i;
            int b = first + j * n + (i + 1) % n;
            Quad(a, a + n, b + n, b);
        }
    }

    /// The metres from the first point to each.
    static float[] Way(Vector3[] points)
    {
        var way = new float[points.Length];
        for (var i = 1; i < way.Length; i++)
            way[i] = way[i - 1] + Vector3.Distance(points[i - 1], points[i]);
        return way;
    }

    /// Removes rows and points as long as the surface keeps its shape. Returns how many old steps make a new one, or zero if nothing is
    /// left.
    Vector2 Thin(ref Vector3[][] rows, bool closed)
    {
        Vector3 min = new(float.MaxValue);
        Vector3 max = new(float.MinValue);
        foreach (var row in rows)
        foreach (var p in row)
        {
            min = Vector3.Min(min, p);
            max = Vector3.Max(max, p);
        }
        var size = max - min;
        if (Skips(size.X, size.Y, size.Z))
        {
            rows = [];
            return default;
        }
        var all = rows;
        int n = rows[0].Length;
        int m = rows.Length;
        var along = Step(
            m - 1,
            (j, from, to, t) =>
            {
                var sum = 0f;
                for (var i = 0; i < n; i++)
                    sum += Vector3.DistanceSquared(all[j][i], Vector3.Lerp(all[from][i], all[to][i], t));
                return sum / n;
            }
        );
        var across = Step(
            closed ? n : n - 1,
            (i, from, to, t) =>
            {
                var sum = 0f;
                for (var j = 0; j < m; j++)
                    sum += Vector3.DistanceSquared(all[j][i], Vector3.Lerp(all[j][from], all[j][to % n], t));
                return sum / m;
            }
        );
        if (closed && n / across < 4)
            across = n % 4 == 0 ? n / 4 : across;
        int width = (closed ? n : n - 1) / across + (closed ? 0 : 1);
        int height = (m - 1) / along + 1;
        rows = new Vector3[height][];
        for (var j = 0; j < height; j++)
        {
            rows[j] = new Vector3[width];
            for (var i = 0; i < width; i++)
                rows[j][i] = all[j * along][i * across];
        }
        return new Vector2(across, along);
    }

    /// The longest step that divides the length evenly and deviates on average by less than a fifth of the grain.
    int Step(int way, Func<int, int, int, float, float> strays)
    {
        var most = _grain * _grain * 0.04f * way;
        for (var step = Math.Min(way, 12); step > 1; step--)
        {
            if (way % step != 0)
                continue;
            var sum = 0f;
            for (var i = 0; i < way && sum <= most; i++)
                if (i % step != 0)
                    sum += strays(i, i - i % step, i - i % step + step, i % step / (float)step);
            if (sum <= most)
                return step;
        }
        return 1;
    }

    static Vector3 Middle(Vector3[] points)
    {
        var sum = Vector3.Zero;
        foreach (var p in points)
            sum += p;
        return sum / points.Length;
    }

    /// The width of an outline along one axis of its first side.
    static float Span(ReadOnlySpan<Vector2> corners, int axis)
    {
        var along = Vector2.Normalize(corners[1] - corners[0]);
        if (axis == 1)
            along = new Vector2(-along.Y, along.X);
        float low = float.MaxValue;
        float high = float.MinValue;
        foreach (var c in corners)
        {
            low = Math.Min(low, Vector2.Dot(c, along));
            high = Math.Max(high, Vector2.Dot(c, along));
        }
        return high - low;
    }

    /// Adds a flat, convex polygon, corners clockwise seen from above. Its pattern may follow other lines than the frame's: `grid` converts
    /// a corner to its place in the pattern, in metres.
    public void Floor(ReadOnlySpan<Vector2> corners, float y, in Paint paint, Func<Vector2, Vector2>? grid = null)
    {
        if (_grain > 0 && (IsSilent || Skips(Span(corners, 0), Span(corners, 1), 0)))
            return;
        Reserve(corners.Length, corners.Length * 3);
        var first = _chunk.VertexCount;
        var start = paint.Kind == Kind.Plain ? corners[0] : default; // patterns lose precision far from their start
        foreach (var c in corners)
            Add(new Vector3(c.X, y, c.Y), Vector3.UnitY, grid?.Invoke(c) ?? c - start, paint);
        for (var i = 1; i + 1 < corners.Length; i++)
            Triangle(first, first + i, first + i + 1);
    }
}
