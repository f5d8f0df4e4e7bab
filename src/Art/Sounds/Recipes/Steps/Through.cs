/*
 * Excites a material with a copy of the signal, matches the ringing to the input's strength, and
 * mixes the two by amount.
 */
namespace Art.Sounds;

/// Makes a thing resonate with the signal.
public sealed class Through(Resonance material, Value frequency, Value rings, Value amount) : IStep
{
    private const float Hardest = 20_000;

    public void Run(Span<float> samples, Take take)
    {
        var part = amount.Fix(take);
        var ringing = samples.ToArray();
        material.Struck(frequency.Fix(take), rings.Fix(take) / 1000, Hardest, take.Dice).Run(ringing);
        // Strengths of 0.2 and 0.05 with a part of 0.5 give 2; the floor avoids dividing by zero
        // when nothing rings.
        var balance = Strength(samples) / MathF.Max(Strength(ringing), 1e-9f) * part;
        for (var i = 0; i < samples.Length; i++)
        {
            samples[i] = samples[i] * (1 - part) + ringing[i] * balance;
        }
    }

    private static float Strength(ReadOnlySpan<float> samples)
    {
        var sum = 0f;
        foreach (var sample in samples)
        {
            sum += sample * sample;
        }

        return MathF.Sqrt(sum / samples.Length);
    }
}
