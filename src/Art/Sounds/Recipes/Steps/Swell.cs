/*
 * Shapes only the two ends of the buffer and leaves the middle alone, so the hold matters only to
 * Lasts.
 */
namespace Art.Sounds;

/// An envelope that rises, holds and falls, with smooth transitions.
public sealed class Swell(Value rise, Value hold, Value fall) : IEnvelope
{
    public float Lasts(Take take) => rise.Fix(take) + hold.Fix(take) + fall.Fix(take);

    public void Run(Span<float> samples, Take take)
    {
        var up = Math.Min(samples.Length, Rate.Samples(rise.Fix(take)));
        for (var i = 0; i < up; i++)
        {
            samples[i] *= Round(i / (float)up);
        }

        var down = Math.Min(samples.Length, Rate.Samples(fall.Fix(take)));
        for (var i = 0; i < down; i++)
        {
            // Counts back from the last sample, which becomes zero; where rise and fall overlap,
            // both factors apply.
            samples[^(i + 1)] *= Round(i / (float)down);
        }
    }

    private static float Round(float passed) => 0.5f - 0.5f * MathF.Cos(MathF.PI * passed);
}
