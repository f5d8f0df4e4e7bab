using System.Runtime.CompilerServices;

namespace Art.City;

/// A map of heights, with the mean height of the neighbourhood. From it the shaders estimate how much sky is visible from a point.
public sealed class Relief
{
    public const int Size = 1024;

    // Sizes in metres.
    const float Near = 9;
    const float Around = 34;

    public readonly Vector4 Area; // corner, size
    public readonly float[] Heights = new float[Size * Size];
    readonly float[] _land = new float[Size * Size];

    public Relief(Vector2 corner, float width) => Area = new Vector4(corner, width, width);

    float Step => Area.Z / Size;

    Vector2 Cell(Vector2 p) => (p - new Vector2(Area.X, Area.Y)) / Step;

    /// Raises the map within a convex footprint.
    public void Raise(ReadOnlySpan<Vector2> corners, float height) => Fill(Heights, corners, height);

    public void Land(ReadOnlySpan<Vector2> corners) => Fill(_land, corners, 1);

    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    void Fill(float[] map, ReadOnlySpan<Vector2> corners, float value)
    {
        float low = float.MaxValue;
        float high = float.MinValue;
        foreach (var c in corners)
        {
            low = Math.Min(low, Cell(c).Y);
            high = Math.Max(high, Cell(c).Y);
        }
        for (var row = Math.Max((int)MathF.Ceiling(low), 0); row <= Math.Min((int)high, Size - 1); row++)
        {
            float left = float.MaxValue;
            float right = float.MinValue;
            for (var i = 0; i < corners.Length; i++)
            {
                Vector2 a = Cell(corners[i]);
                Vector2 b = Cell(corners[(i + 1) % corners.Length]);
                if (a.Y > row == b.Y > row)
                    continue;
                var x = a.X + (b.X - a.X) * (row - a.Y) / (b.Y - a.Y);
                left = Math.Min(left, x);
                right = Math.Max(right, x);
            }
            for (var column = Math.Max((int)MathF.Ceiling(left), 0); column <= Math.Min((int)right, Size - 1); column++)
            {
                ref var cell = ref map[row * Size + column];
                cell = Math.Max(cell, value);
            }
        }
    }

    /// The map of heights, their means nearby and around, and blurred land.
    public SceneryMap ToMap()
    {
        float[] near = Heights;
        float[] around = Heights;
        float[] shore = _land;
        Parallel.Invoke(() => near = Blur(Heights, Near), () => around = Blur(Heights, Around), () => shore = Blur(_land, 36));
        var texels = new Half[Size * Size * 4];
        Parallel.For(
            0,
            Size,
            row =>
            {
                for (var i = row * Size; i < (row + 1) * Size; i++)
                {
                    texels[i * 4] = (Half)Heights[i];
                    texels[i * 4 + 1] = (Half)near[i];
                    texels[i * 4 + 2] = (Half)around[i];
                    texels[i * 4 + 3] = (Half)shore[i];
                }
            }
        );
        return new SceneryMap(Size, texels);
    }

    float[] Blur(float[] map, float metres)
    {
        var reach = Math.Max((int)(metres / Step / 2), 1);
        var blurred = new float[map.Length];
        var between = Room<float>.Rent(map.Length);
        for (var round = 0; round < 2; round++)
        {
            Slide(round == 0 ? map : blurred, between, reach, 1, Size);
            Slide(between, blurred, reach, Size, 1);
        }
        Room<float>.Return(between);
        return blurred;
    }

    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    static void Slide(float[] from, float[] to, int reach, int step, int line)
    {
        Parallel.For(
            0,
            Size,
            row =>
            {
                var start = row * line;
                float sum = 0;
                for (var i = -reach; i < Size; i++)
                {
                    if (i + reach < Size)
                        sum += from[start + (i + reach) * step];
                    if (i - reach - 1 >= 0)
                        sum -= from[start + (i - reach - 1) * step];
                    if (i >= 0)
                        to[start + i * step] = sum / (2 * reach + 1);
                }
            }
        );
    }
}
