namespace Art.Sounds;

/// Bends loud parts round, as if through a small loudspeaker: denser, with new overtones. So a low thump is
/// still heard where there is no bass.
public sealed class Drive(Value decibels) : IStep
{
    /// Bends one side more than the other: without it, every second overtone would be missing.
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
