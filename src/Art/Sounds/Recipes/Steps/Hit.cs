/*
 * Shapes samples in place with a linear rise and an exponential fall over whatever remains, so the
 * fall time counts only in Lasts.
 */
namespace Art.Sounds;

/// An envelope that rises quickly and then falls, by 60 dB over its time.
public sealed class Hit(Value rise, Value fall) : IEnvelope
{
    /// <summary>
    /// e to the power of -6.9078 is 0.001, which is -60 dB.
    /// </summary>
    private const float Dead = 6.9078f;
    private const int LastSamples = 96;

    public float Lasts(Take take) => rise.Fix(take) + fall.Fix(take);

    public void Run(Span<float> samples, Take take)
    {
        var up = Math.Min(samples.Length, Math.Max(1, Rate.Samples(rise.Fix(take))));
        var shrink = MathF.Exp(-Dead / Math.Max(1, samples.Length - up));
        var level = 1f;
        for (var i = 0; i < samples.Length; i++)
        {
            if (i < up)
            {
                samples[i] *= (i + 1f) / up;
                continue;
            }

            // The fall stops near 0.001, so a linear ramp takes the last 96 samples on towards
            // zero.
            samples[i] *= level * MathF.Min(1, (samples.Length - i) / (float)LastSamples);
            level *= shrink;
        }
    }
}
