using System.Buffers;

namespace Art.Cast;

/// Paints a posed figure in the style of a comic: flat light with one shade, a bright edge, an ink outline.
public sealed class PortraitPainter
{
    /// Painted points per pixel of the picture, in each direction.
    private const int Fineness = 2;

    /// Between parts that are at least so many metres apart in depth, a line is drawn.
    private const float StepDepth = 0.05f;
    private const float InnerLine = 0.6f;

    private static readonly Vector3 Ink = new(0.047f, 0.063f, 0.16f);
    private static readonly Vector3 Shade = new(0.56f, 0.55f, 0.78f);
    private static readonly Vector3 Light = Vector3.Normalize(new(-0.55f, 0.75f, 0.6f));
    private static readonly Vector3 BackLight = Vector3.Normalize(new(0.8f, 0.35f, -0.55f));

    private readonly Sitting _sitting;
    private readonly int _size;
    private readonly float _focus;
    private readonly Vector3 _right;
    private readonly Vector3 _up;
    private readonly Vector3 _forward;

    /// Red, green, blue and opacity of each point, a byte each.
    private readonly uint[] _colors;

    /// The depth of each point. This array and the one before may be longer than needed. They are rented from a pool, because large arrays
    /// would stay in memory long after use.
    private readonly float[] _depths;

    public PortraitPainter(Sitting sitting)
    {
        _sitting = sitting;
        _size = sitting.Size * Fineness;
        _focus = _size / 2f / MathF.Tan(float.Radians(sitting.FieldOfView / 2));
        _forward = Vector3.Normalize(sitting.Target - sitting.Eye);
        _right = Vector3.Normalize(Vector3.Cross(Vector3.UnitY, _forward));
        _up = Vector3.Cross(_forward, _right);
        if (sitting.IsMirrored)
            _right = -_right;
        _colors = ArrayPool<uint>.Shared.Rent(_size * _size);
        _depths = ArrayPool<float>.Shared.Rent(_size * _size);
        Array.Clear(_colors);
        Array.Fill(_depths, float.MaxValue);
    }

    private readonly record struct Corner(Vector3 Screen, Vector3 Normal, Vector2 Uv, float Open);

    private readonly record struct Texels(byte[] Bytes, int Edge);

    /// Paints a figure. Returns red, green, blue and opacity, the lowest row first. Use a painter only once.
    public byte[] Paint(FigureModel model, Place[] bones)
    {
        var level = model.Levels[0];
        var mesh = level.Mesh;
        var corners = Pose(mesh, [.. level.Bones.Select(bone => bones[(int)bone])]);
        var triangles = mesh.Triangles();
        var texels = new Texels(ArrayPool<byte>.Shared.Rent(model.Texture.Size), model.Texture.Width);
        model.Texture.Read(texels.Bytes);
        for (var i = 0; i < triangles.Length; i += 3)
            Fill(corners[triangles[i]], corners[triangles[i + 1]], corners[triangles[i + 2]], texels);
        var pixels = Shrink();
        ArrayPool<byte>.Shared.Return(texels.Bytes);
        ArrayPool<uint>.Shared.Return(_colors);
        ArrayPool<float>.Shared.Return(_depths);
        return pixels;
    }

    private Corner[] Pose(Mesh mesh, Place[] bones)
    {
        var rests = mesh.Rests;
        var moves = new Matrix4x4[bones.Length];
        for (var i = 0; i < moves.Length; i++)
            moves[i] = rests[i] * Matrix4x4.CreateFromQuaternion(bones[i].Rotation) * Matrix4x4.CreateTranslation(bones[i].Position);
        var corners = new Corner[mesh.Vertices.Length];
        for (var i = 0; i < corners.Length; i++)
        {
            var vertex = mesh.Vertices[i];
            var skin = mesh.Skin[i];
            var move =
                moves[skin.BoneA] * (skin.ShareA / 255f)
                + moves[skin.BoneB] * (skin.ShareB / 255f)
                + moves[skin.BoneC] * (skin.ShareC / 255f)
                + moves[skin.BoneD] * (skin.ShareD / 255f);
            var from = Vector3.Transform(vertex.Position, move) - _sitting.Eye;
            var depth = MathF.Max(0.05f, Vector3.Dot(from, _forward));
            var screen = new Vector3(
                _size / 2f + Vector3.Dot(from, _right) / depth * _focus,
                _size / 2f + Vector3.Dot(from, _up) / depth * _focus,
                depth
            );
            corners[i] = new(
                screen,
                Vector3.Normalize(Vector3.TransformNormal(vertex.Normal, move)),
                vertex.Uv,
                mesh.Shades.Length > i ? mesh.Shades[i].Open / 255f : 1
            );
        }
        return corners;
    }

    private void Fill(in Corner a, in Corner b, in Corner c, Texels texels)
    {
        var area = Cross(a.Screen, b.Screen, c.Screen);
        if (MathF.Abs(area) < 1e-6f)
            return;
        var min = Vector3.Min(a.Screen, Vector3.Min(b.Screen, c.Screen));
        var max = Vector3.Max(a.Screen, Vector3.Max(b.Screen, c.Screen));
        for (var y = Math.Max(0, (int)min.Y); y <= Math.Min(_size - 1, (int)max.Y); y++)
        {
            for (var x = Math.Max(0, (int)min.X); x <= Math.Min(_size - 1, (int)max.X); x++)
            {
                var point = new Vector3(x + 0.5f, y + 0.5f, 0);
                var u = Cross(point, b.Screen, c.Screen) / area;
                var v = Cross(a.Screen, point, c.Screen) / area;
                var w = 1 - u - v;
                if (u < 0 || v < 0 || w < 0)
                    continue;
                var depth = a.Screen.Z * u + b.Screen.Z * v + c.Screen.Z * w;
                var at = y * _size + x;
                if (depth >= _depths[at])
                    continue;
                _depths[at] = depth;
                _colors[at] = Pack(
                    Lit(
                        Sample(texels, a.Uv * u + b.Uv * v + c.Uv * w),
                        Vector3.Normalize(a.Normal * u + b.Normal * v + c.Normal * w),
                        a.Open * u + b.Open * v + c.Open * w
                    )
                );
            }
        }
    }

    private Vector3 Lit(Vector4 paint, Vector3 normal, float open)
    {
        var color = new Vector3(paint.X, paint.Y, paint.Z);
        var light = Step(0.02f, 0.1f, Vector3.Dot(normal, Light) * 0.85f + open * 0.35f - 0.25f);
        var lit = Vector3.Lerp(color * Shade, color, light);
        var edge = Step(0.5f, 0.62f, (1 + Vector3.Dot(normal, _forward)) * (0.4f + 0.6f * MathF.Max(0, Vector3.Dot(normal, BackLight))));
        lit = Vector3.Lerp(lit, new(_sitting.Rim.R, _sitting.Rim.G, _sitting.Rim.B), edge * 0.75f * open);
        // A glowing part is not shaded.
        return Vector3.Lerp(lit, color * 1.1f, paint.W);
    }

    private byte[] Shrink()
    {
        var size = _sitting.Size;
        var ring = Ring();
        var pixels = new byte[size * size * 4];
        Parallel.For(
            0,
            size,
            y =>
            {
                for (var x = 0; x < size; x++)
                {
                    var sum = Vector4.Zero;
                    for (var i = 0; i < Fineness * Fineness; i++)
                    {
                        var px = x * Fineness + i % Fineness;
                        var py = y * Fineness + i / Fineness;
                        sum += IsLine(px, py, ring) ? new(Ink, 1) : Unpack(_colors[py * _size + px]);
                    }
                    var color = sum.W > 0 ? sum / sum.W : new Vector4(Ink, 0);
                    var at = (y * size + x) * 4;
                    for (var i = 0; i < 3; i++)
                        pixels[at + i] = (byte)(Math.Clamp(color[i], 0, 1) * 255 + 0.5f);
                    pixels[at + 3] = (byte)(sum.W / (Fineness * Fineness) * 255 + 0.5f);
                }
            }
        );
        return pixels;
    }

    /// The offsets around a point at which lines are searched.
    private (int X, int Y, float Reach)[] Ring()
    {
        var radius = MathF.Max(1, _sitting.Outline * _size);
        var ring = new (int X, int Y, float Reach)[24];
        for (var i = 0; i < ring.Length; i++)
        {
            var turn = i * MathF.Tau / 12;
            var reach = i < 12 ? 1 : InnerLine;
            ring[i] = ((int)MathF.Round(MathF.Cos(turn) * radius * reach), (int)MathF.Round(MathF.Sin(turn) * radius * reach), reach);
        }
        return ring;
    }

    /// Whether a point is on a line: around the figure, or a thinner one where one part is in front of another.
    private bool IsLine(int x, int y, (int X, int Y, float Reach)[] ring)
    {
        var depth = _depths[y * _size + x];
        foreach (var (dx, dy, reach) in ring)
        {
            if (x + dx < 0 || y + dy < 0 || x + dx >= _size || y + dy >= _size)
                continue;
            var near = _depths[(y + dy) * _size + x + dx];
            if (depth == float.MaxValue ? near < float.MaxValue : reach < 1 && near < depth - StepDepth)
                return true;
        }
        return false;
    }

    private static uint Pack(Vector3 color)
    {
        var bytes = Vector3.Clamp(color, Vector3.Zero, Vector3.One) * 255 + new Vector3(0.5f);
        return (uint)bytes.X | (uint)bytes.Y << 8 | (uint)bytes.Z << 16 | 0xff000000;
    }

    /// The colour of a point; transparent where there is nothing.
    private static Vector4 Unpack(uint color) => new Vector4(color & 255, color >> 8 & 255, color >> 16 & 255, color >> 24) / 255;

    private static Vector4 Sample(Texels texels, Vector2 uv)
    {
        var x = (int)(Math.Clamp(uv.X, 0, 0.9999f) * texels.Edge);
        var y = (int)(Math.Clamp(uv.Y, 0, 0.9999f) * texels.Edge);
        var at = (y * texels.Edge + x) * 4;
        return new Vector4(texels.Bytes[at], texels.Bytes[at + 1], texels.Bytes[at + 2], texels.Bytes[at + 3]) / 255;
    }

    private static float Cross(Vector3 a, Vector3 b, Vector3 c) => (b.X - a.X) * (c.Y - a.Y) - (b.Y - a.Y) * (c.X - a.X);

    private static float Step(float from, float to, float value) => float.Share(from, to, value).Clamped01;
}
