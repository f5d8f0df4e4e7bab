namespace Art.Sounds;

/// Raises soft parts towards the loud ones, as a clear speaker does.
public static class Leveller
{
    private const float Window = 60;

    /// How much the level is evened out; 1 would make all equally loud.
    private const float Strength = 0.65f;

    /// The most by which anything is raised, so that pauses stay silent.
    private const float MostGain = 4;

    public static void Run(float[] samples)
    {
        var follow = 1f / Rate.Samples(Window);
        var energies = new float[samples.Length];
        var energy = 0f;
        var loudest = 1e-9f;
        for (var i = 0; i < samples.Length; i++)
        {
            energy += (samples[i] * samples[i] - energy) * follow;
            energies[i] = energy;
            loudest = MathF.Max(loudest, energy);
        }

        // The gain is read ahead of time, because the average lags by half of its window.
        var ahead = Rate.Samples(Window) / 2;
        for (var i = 0; i < samples.Length; i++)
        {
            var here = energies[Math.Min(i + ahead, samples.Length - 1)];
            samples[i] *= MathF.Min(MostGain, MathF.Pow(loudest / MathF.Max(here, 1e-12f), Strength / 2));
        }
    }
}
