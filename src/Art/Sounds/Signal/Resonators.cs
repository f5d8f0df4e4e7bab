using System.Runtime.Intrinsics;

namespace Art.Sounds;

/// Many ringing tones at once, eight side by side. Each is a pointer that turns and shrinks;
/// whatever comes in pushes it along.
public sealed class Resonators
{
    private const int Lanes = 8;

    /// How much a tone has fallen when it counts as dead: 60 dB.
    private const float Dead = 6.9078f;

    /// Keeps dying tones out of the numbers that processors are slow with.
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

    /// Replaces the samples that push by the ringing they cause.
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
