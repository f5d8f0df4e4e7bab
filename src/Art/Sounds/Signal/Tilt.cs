namespace Art.Sounds;

/// Tilts the whole spectrum by a few decibels an octave, with a series of small shelving filters.
public sealed class Tilt
{
    private const float Lowest = 16;
    private const float StairRatio = 5;
    private const int Stairs = 5;

    private readonly float[] _poles = new float[Stairs];
    private readonly float[] _zeros = new float[Stairs];
    private readonly float[] _in = new float[Stairs];
    private readonly float[] _out = new float[Stairs];
    private readonly float _gain;

    /// A filter that falls by so many decibels an octave: -3 turns white noise into pink, -6 into brown.
    public Tilt(float decibelsPerOctave)
    {
        var slope = decibelsPerOctave / -6.02f;
        for (var i = 0; i < Stairs; i++)
        {
            var corner = Lowest * MathF.Pow(StairRatio, i);
            _poles[i] = Corner(corner);
            _zeros[i] = Corner(corner * MathF.Pow(StairRatio, slope));
        }

        _gain = MathF.Pow(8, slope);
    }

    public void Run(Span<float> samples)
    {
        for (var i = 0; i < Stairs; i++)
        {
            var pole = _poles[i];
            var zero = _zeros[i];
            var before = _in[i];
            var after = _out[i];
            for (var s = 0; s < samples.Length; s++)
            {
                var sample = samples[s];
                after = MathF.FusedMultiplyAdd(pole, after, sample - zero * before);
                before = sample;
                samples[s] = after;
            }

            _in[i] = before;
            _out[i] = after;
        }

        foreach (ref var sample in samples)
        {
            sample *= _gain / 12;
        }
    }

    private static float Corner(float frequency) => MathF.Exp(-MathF.Tau * MathF.Min(frequency, 0.45f * Rate.PerSecond) / Rate.PerSecond);
}
