namespace Engine.Rendering;

/// The light of fixed lamps on a square of ground, rows from south to north. Three small floats share a texel: eleven bits each for red and
/// green, ten for blue.
public sealed record LightMap(int Size, uint[] Texels)
{
    public uint[] Texels { get; private set; } = Texels;

    /// Packs light into half-precision numbers without their sign and last digits.
    public static uint Pack(Vector3 light)
    {
        return Cut(light.X, 4) | Cut(light.Y, 4) << 11 | Cut(light.Z, 5) << 22;

        static uint Cut(float value, int digits) => BitConverter.HalfToUInt16Bits((Half)value) + (1u << digits - 1) >> digits;
    }

    /// Releases the texels once a graphics card has them.
    public void Release() => Texels = [];
}
