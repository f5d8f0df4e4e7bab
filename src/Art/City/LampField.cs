using System.Runtime.CompilerServices;

namespace Art.City;

/// The light of all lamps and signs, worked out once as maps at several heights. A thousand lamps cost no more time than one.
public sealed class LampField
{
    public readonly record struct Lamp(Vector3 At, Vector3 Color, float Reach);

    // The heights of the maps in metres, as in the shader. The last one is for the halls below the city.
    static readonly float[] Heights = [1, 5, 12, 26, BelowDeck.Floor + 3];
    const int Size = Relief.Size;

    /// The limit that the light of all lamps together approaches but never reaches. Without it, street and walls would be plain white where
    /// many lamps stand close together.
    const float Brightest = 2.3f;

    public readonly List<Lamp> Lamps = [];

    public LightMap[] ToMaps(Relief relief)
    {
        var maps = new LightMap[Heights.Length];
        using var slab = new Slab();
        Parallel.For(0, Heights.Length, level => maps[level] = new(Size, Spread(relief, level, slab)));
        return maps;
    }

    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    unsafe uint[] Spread(Relief relief, int level, Slab slab)
    {
        var sum = new Span<Vector3>(slab.Take(Size * Size * sizeof(Vector3)), Size * Size);
        sum.Clear();
        var height = Heights[level];
        var step = relief.Area.Z / Size;
        foreach (var lamp in Lamps)
        {
            var rise = lamp.At.Y - height;
            if (Math.Abs(rise) > lamp.Reach)
                continue;
            float x = (lamp.At.X - relief.Area.X) / step;
            float z = (lamp.At.Z - relief.Area.Y) / step;
            float reach = lamp.Reach / step;
            for (var row = Math.Max((int)(z - reach), 0); row <= Math.Min((int)(z + reach), Size - 1); row++)
            for (var column = Math.Max((int)(x - reach), 0); column <= Math.Min((int)(x + reach), Size - 1); column++)
            {
                float dx = (column - x) * step;
                float dz = (row - z) * step;
                var far = (dx * dx + dz * dz + rise * rise) / (lamp.Reach * lamp.Reach);
                if (far >= 1)
                    continue;
                var fade = (1 - far) * (1 - far) / (1 + far * 6);
                sum[row * Size + column] += lamp.Color * fade;
            }
        }
        var texels = new uint[Size * Size];
        for (var i = 0; i < texels.Length; i++)
            if (sum[i] != Vector3.Zero)
                texels[i] = LightMap.Pack(sum[i] / MathF.Sqrt(1 + sum[i].LengthSquared() / (Brightest * Brightest)));
        return texels;
    }
}
