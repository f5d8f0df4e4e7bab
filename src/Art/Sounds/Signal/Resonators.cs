using System.Runtime.Intrinsics;

namespace Art.Sounds;

/// Many ringing tones at once, worked out eight at a time. Each is a rotating, shrinking vector, and the input adds to it.
public sealed class Resonators
{
    private const int Lanes = 8;

    /// The fall at which a tone counts as faded: 60 dB, as a natural logarithm.
    private const float Dead = 6.9078f;

    /// A tiny offset that keeps fading tones out of the range of denormal numbers, with which processors are slow.
    private const float Whisper = 1e-18f;

    private readonly List<float> _cosines = [];
    private readonly List<float> _sines = [];
    private readonly List<float> _levels = [];

    public void Add(float frequency, float seconds, float level)
    {
        if (frequency > 0.42f * Rate.PerSecond)
        {
            return;
        }

        var turn = MathF.Tau * frequency / Rate.PerSecond;
        var shrink = MathF.Exp(-Dead / (MathF.Max(seconds, 0.002f) * Rate.PerSecond));
        _cosines.Add(MathF.Cos(turn) * shrink);
        _sines.Add(MathF.Sin(turn) * shrink);
        _levels.Add(level);
    }

    /// Replaces the input by the ringing that it causes.
    public void Run(Span<float> samples)
    {
        var push = samples.ToArray();
        samples.Clear();
        for (var first = 0; first < _levels.Count; first += Lanes)
        {
            var cosine = Group(_cosines, first);
            var sine = Group(_sines, first);
            var level = Group(_levels, first);
            var x = Vector256<float>.Zero;
            var y = Vector256<float>.Zero;
            for (var i = 0; i < samples.Length; i++)
            {
                var turned = x * cosine - y * sine + Vector256.Create(push[i] + Whisper);
                y = x * sine + y * cosine;
                x = turned;
                samples[i] += Vector256.Sum(y * level);
            }
        }
    }

    private static Vector256<float> Group(List<float> values, int first)
    {
        Span<float> lanes = stackalloc float[Lanes];
        for (var i = 0; i < Lanes && first + i < values.Count; i++)
        {
            lanes[i] = values[first + i];
        }

        return Vector256.Create<float>(lanes);
    }
}
