namespace Art.Sounds;

/// Distorts loud parts softly, as in a small loudspeaker. This adds overtones, so that a low thump is audible even on speakers without
/// bass.
public sealed class Drive(Value decibels) : IStep
{
    /// Distorts one side of the wave more than the other. Otherwise every second overtone would be missing.
    private const float Lean = 0.25f;

    public void Run(Span<float> samples, Take take)
    {
        var peak = 0f;
        foreach (var sample in samples)
        {
            peak = MathF.Max(peak, MathF.Abs(sample));
        }

        var push = Decibel.ToGain(decibels.Fix(take)) / MathF.Max(peak, 1e-9f);
        foreach (ref var sample in samples)
        {
            sample = Bend(sample * push + Lean) - Bend(Lean);
        }
    }

    private static float Bend(float x)
    {
        x = Math.Clamp(x, -3, 3);
        return x * (27 + x * x) / (27 + 9 * x * x);
    }
}
