namespace Art.Sounds;

/// Cuts off silence at both ends: a sound must begin at once, and must not occupy a voice after it has faded.
public static class Edges
{
    /// The level that counts as silence, in decibels below the peak. The start is cut more closely than the end.
    private const float SilenceBefore = -42;
    private const float SilenceAfter = -56;

    private const float FirstFade = 0.7f;
    private const float LastFade = 6;

    public static Tape Cut(Tape tape)
    {
        var peak = tape.Peak;
        var before = peak * Decibel.ToGain(SilenceBefore);
        var after = peak * Decibel.ToGain(SilenceAfter);
        var heard = Math.Min(First(tape.Channels[0], before), First(tape.Channels[^1], before));
        var start = Math.Max(0, heard - Rate.Samples(FirstFade));
        var end = 1 + tape.Channels.Max(channel => Array.FindLastIndex(channel, sample => MathF.Abs(sample) > after));

        var cut = new Tape(tape.Channels.Length, end - start);
        for (var c = 0; c < tape.Channels.Length; c++)
        {
            tape.Channels[c].AsSpan(start, cut.Length).CopyTo(cut.Channels[c]);
            Fade(cut.Channels[c], start > 0 ? FirstFade : 0);
            cut.Channels[c].AsSpan().Reverse();
            Fade(cut.Channels[c], LastFade);
            cut.Channels[c].AsSpan().Reverse();
        }

        return cut;
    }

    private static int First(float[] channel, float threshold) =>
        Array.FindIndex(channel, sample => MathF.Abs(sample) > threshold) is var found and >= 0 ? found : channel.Length;

    private static void Fade(float[] samples, float milliseconds)
    {
        var length = Math.Min(Rate.Samples(milliseconds), samples.Length);
        for (var i = 0; i < length; i++)
        {
            samples[i] *= i / (float)length;
        }
    }
}
