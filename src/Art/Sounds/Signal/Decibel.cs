/*
 * Converts between decibels and amplitude factors, where 20 dB is tenfold.
 */
namespace Art.Sounds;

public static class Decibel
{
    public static float ToGain(float decibels) => MathF.Pow(10, decibels / 20);

    /// <summary>
    /// The floor makes silence -180 dB instead of minus infinity.
    /// </summary>
    public static float Of(float gain) => 20 * MathF.Log10(MathF.Max(gain, 1e-9f));
}
