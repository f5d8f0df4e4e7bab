namespace Engine.Maths;

/// Noise without state.
public static class Noise
{
    /// A random number from 0 to 1 that is always the same for a place. For paper, salt, sand.
    public static float Grain(int x, int y)
    {
        var seed = unchecked((uint)(x * 374761393 + y * 668265263));
        seed = unchecked((seed ^ (seed >> 13)) * 1274126177);
        return ((seed ^ (seed >> 16)) & 0xFF) / 255f;
    }

    /// Smooth noise from 0 to 1.
    public static float At(float x, float y)
    {
        var left = (int)MathF.Floor(x);
        var low = (int)MathF.Floor(y);
        var dx = x - left;
        var dy = y - low;
        var across = Fade(dx);
        var up = Fade(dy);
        var bottom = Mix(Slope(left, low, dx, dy), Slope(left + 1, low, dx - 1, dy), across);
        var top = Mix(Slope(left, low + 1, dx, dy - 1), Slope(left + 1, low + 1, dx - 1, dy - 1), across);
        return (Mix(bottom, top, up) * 0.7071f + 0.5f).Clamped01;
    }

    private static float Fade(float t) => t * t * t * (t * (t * 6 - 15) + 10);

    private static float Mix(float one, float other, float share) => one + (other - one) * share;

    /// The contribution of one corner of the grid. Each corner has its own direction, along which the value grows.
    private static float Slope(int x, int y, float dx, float dy)
    {
        var hash = (uint)x * 0x9E3779B1u ^ (uint)y * 0x85EBCA77u;
        hash = (hash ^ hash >> 15) * 0x2C1B3C6Du;
        hash ^= hash >> 12;
        var (sin, cos) = MathF.SinCos((hash & 0xFFFF) * (MathF.Tau / 0x10000));
        return cos * dx + sin * dy;
    }
}
