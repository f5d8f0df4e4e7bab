namespace Art.Sounds;

/// A plucked string: a burst of noise runs around a loop as long as one oscillation, and becomes softer each time.
public static class StringLoop
{
    /// The share of the string that a soft and a hard finger cover.
    private const float DullFinger = 0.4f;
    private const float SharpFinger = 0.05f;
    private const float Grit = 0.25f;

    /// Plucks a string. `bright` goes from 0, an old wound string, to 1, new wire. `place` is the plucked point, as a share of the string's
    /// length.
    public static void Pluck(Span<float> samples, float frequency, float seconds, float bright, float place, Dice dice)
    {
        var turn = MathF.Tau * frequency / Rate.PerSecond;
        var blur = 0.5f * (1 - bright) + 0.02f;
        var blurDelay = MathF.Atan2(blur * MathF.Sin(turn), 1 - blur + blur * MathF.Cos(turn)) / turn;
        var blurLoss = MathF.Sqrt(1 - 2 * blur * (1 - blur) * (1 - MathF.Cos(turn)));

        // The smoothing delays by a fraction of a sample. An all-pass filter adds the rest of a whole one.
        var swing = Rate.PerSecond / frequency - blurDelay;
        var whole = (int)(swing - 0.3f);
        var part = swing - whole;
        var allPass = MathF.Sin((1 - part) * turn / 2) / MathF.Sin((1 + part) * turn / 2);
        var keep = MathF.Min(0.99995f, MathF.Pow(0.001f, 1 / (seconds * frequency)) / blurLoss);

        var loop = Burst(whole, bright, place, dice);
        var last = 0f;
        var before = 0f;
        var after = 0f;
        var at = 0;
        for (var i = 0; i < samples.Length; i++)
        {
            var moving = loop[at];
            samples[i] = moving;
            var blurred = (moving * (1 - blur) + last * blur) * keep;
            last = moving;
            after = allPass * (blurred - after) + before;
            before = blurred;
            loop[at] = after;
            at = at + 1 == whole ? 0 : at + 1;
        }
    }

    /// The finger's impulse, and its inverted reflection from the near end of the string. Plucking at a point silences the tones that have
    /// a node there.
    private static float[] Burst(int length, float bright, float place, Dice dice)
    {
        var width = Math.Max(4, (int)(length * (DullFinger + (SharpFinger - DullFinger) * bright)));
        var shift = Math.Max(1, (int)(length * place));
        var burst = new float[length];
        for (var i = 0; i < width; i++)
        {
            var push = (1 - MathF.Cos(MathF.Tau * (i + 0.5f) / width)) * (1 + Grit * dice.Swing());
            burst[i] += push;
            burst[(i + shift) % length] -= push;
        }

        var middle = burst.Average();
        for (var i = 0; i < length; i++)
        {
            burst[i] -= middle;
        }

        return burst;
    }
}
