using Art.Letters;

namespace Art.Paintings;

/// One colour of a painting: paths of the pen on a grid of 64 × 40, y up, drawn over the earlier layers.
public sealed record CrayonLayer
{
    public required Color Ink { get; init; }

    /// Half the width of its lines.
    public float Nib { get; init; } = 0.7f;
    public required string Path { get; init; }
}

/// Paints like a child with wax crayons: on rough paper, with scribbled areas and inexact lines.
public static class Crayon
{
    public static readonly Vector2 Grid = new(64, 40);

    private const float Wobble = 0.22f;
    private const float WobbleLength = 3.1f;

    /// The distance between the scribbled lines that fill areas, on the grid.
    private const float Hatch = 1.15f;
    private const float HatchCover = 0.86f;

    /// Paints a picture: four bytes a pixel, the lowest row first.
    public static byte[] Paint(int width, int height, Color paper, IReadOnlyList<CrayonLayer> layers)
    {
        var picture = new Color[width * height];
        for (var i = 0; i < picture.Length; i++)
            picture[i] = Shade(paper, 0.97f + 0.05f * Noise.Grain(i % width, i / width));
        foreach (var layer in layers)
        {
            var sketch = PathReader.Read(layer.Path);
            foreach (var area in sketch.Areas)
                Rub(area, 0.2f, (at, points) => IsInside(at, points) ? HatchAt(at) : 0);
            foreach (var line in sketch.Lines)
                Rub(line, layer.Nib + 0.3f, (at, points) => ((layer.Nib - Distance(at, points)) * 3 + 0.5f).Clamped01);

            void Rub(PenPoint[] points, float reach, Func<Vector2, PenPoint[], float> coverAt)
            {
                var scale = new Vector2(width, height) / Grid;
                var min =
                    points.Aggregate(new Vector2(float.MaxValue), (low, point) => Vector2.Min(low, point.Position))
                    - new Vector2(reach + Wobble);
                var max =
                    points.Aggregate(new Vector2(float.MinValue), (high, point) => Vector2.Max(high, point.Position))
                    + new Vector2(reach + Wobble);
                for (var y = Math.Max(0, (int)(min.Y * scale.Y)); y < Math.Min(height, max.Y * scale.Y); y++)
                {
                    for (var x = Math.Max(0, (int)(min.X * scale.X)); x < Math.Min(width, max.X * scale.X); x++)
                    {
                        var at = new Vector2(x + 0.5f, y + 0.5f) / scale;
                        var cover = coverAt(at + Shake(at), points);
                        if (cover <= 0)
                            continue;
                        // The wax covers only the raised grains of the paper.
                        ref var below = ref picture[y * width + x];
                        below = Color.Blend(below, layer.Ink, cover * (0.62f + 0.5f * Noise.Grain(x, y)).Clamped01);
                    }
                }
            }
        }
        return ToBytes(picture);
    }

    private static float HatchAt(Vector2 at)
    {
        var across = (at.X + at.Y * 0.6f) / Hatch;
        var off = MathF.Abs(across - MathF.Round(across)) * 2;
        return HatchCover * (1.25f - off * off * 0.55f).Clamped01;
    }

    private static Vector2 Shake(Vector2 at) =>
        new Vector2(
            MathF.Sin(at.Y / WobbleLength * MathF.Tau / 2 + at.X * 0.3f),
            MathF.Sin(at.X / WobbleLength * MathF.Tau / 2.3f + at.Y * 0.4f)
        ) * Wobble;

    private static float Distance(Vector2 at, PenPoint[] points)
    {
        var nearest = float.MaxValue;
        for (var i = 1; i < points.Length; i++)
        {
            var from = points[i - 1].Position;
            var along = points[i].Position - points[i - 1].Position;
            var share = along == Vector2.Zero ? 0 : (Vector2.Dot(at - from, along) / along.LengthSquared()).Clamped01;
            nearest = MathF.Min(nearest, Vector2.DistanceSquared(at, from + along * share));
        }
        return MathF.Sqrt(nearest);
    }

    private static bool IsInside(Vector2 at, PenPoint[] points)
    {
        var isInside = false;
        for (int i = 0, j = points.Length - 1; i < points.Length; j = i++)
        {
            var a = points[i].Position;
            var b = points[j].Position;
            if (a.Y > at.Y != b.Y > at.Y && at.X < (b.X - a.X) * (at.Y - a.Y) / (b.Y - a.Y) + a.X)
                isInside = !isInside;
        }
        return isInside;
    }

    private static Color Shade(Color color, float light) => new(color.R * light, color.G * light, color.B * light, color.A);

    private static byte[] ToBytes(Color[] picture)
    {
        var pixels = new byte[picture.Length * 4];
        for (var i = 0; i < picture.Length; i++)
        {
            var color = picture[i];
            pixels[i * 4] = Byte(color.R);
            pixels[i * 4 + 1] = Byte(color.G);
            pixels[i * 4 + 2] = Byte(color.B);
            pixels[i * 4 + 3] = 255;
        }
        return pixels;

        static byte Byte(float share) => (byte)(share.Clamped01 * 255 + 0.5f);
    }
}
