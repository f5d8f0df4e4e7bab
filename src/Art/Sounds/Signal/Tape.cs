namespace Art.Sounds;

/// Samples of a sound, in one channel or two.
public sealed class Tape(params float[][] channels)
{
    private const float LowestTone = 32;

    public Tape(int channels, int length)
        : this([.. Enumerable.Range(0, channels).Select(_ => new float[length])]) { }

    public float[][] Channels => channels;

    public int Length => Channels[0].Length;
    public bool IsWide => Channels.Length == 2;
    public float Seconds => Length / (float)Rate.PerSecond;

    public float Peak
    {
        get
        {
            var peak = 0f;
            foreach (var channel in Channels)
            {
                foreach (var sample in channel)
                {
                    peak = MathF.Max(peak, MathF.Abs(sample));
                }
            }

            return peak;
        }
    }

    public static Tape Together(Tape[] tapes)
    {
        if (tapes.Length == 1)
        {
            return tapes[0];
        }

        var whole = new Tape(tapes[0].Channels.Length, tapes[0].Length);
        foreach (var tape in tapes)
        {
            whole.Mix(tape, 0);
        }

        return whole;
    }

    /// Mixes a sound in. `pan` goes from -1, left, to 1, right, with constant loudness.
    public void Mix(ReadOnlySpan<float> sound, int at, float gain = 1, float pan = 0, bool round = false)
    {
        if (!IsWide)
        {
            Add(Channels[0], sound, at, gain, round);
            return;
        }

        Add(Channels[0], sound, at, gain * Sine.At((1 - pan) / 8) * MathF.Sqrt(2), round);
        Add(Channels[1], sound, at, gain * Sine.At((1 + pan) / 8) * MathF.Sqrt(2), round);
    }

    /// Mixes a sound in with its own stereo width, and shifts it to a side.
    public void Mix(Tape sound, int at, float gain = 1, float pan = 0, bool round = false)
    {
        if (!sound.IsWide || !IsWide)
        {
            Mix(sound.Channels[0], at, gain, pan, round);
            return;
        }

        Add(Channels[0], sound.Channels[0], at, gain * MathF.Min(1, 1 - pan), round);
        Add(Channels[1], sound.Channels[1], at, gain * MathF.Min(1, 1 + pan), round);
    }

    public void Scale(float gain)
    {
        foreach (var channel in Channels)
        {
            for (var i = 0; i < channel.Length; i++)
            {
                channel[i] *= gain;
            }
        }
    }

    /// Removes frequencies that are too low to be heard but use up volume.
    public void Clean(bool round = false)
    {
        foreach (var channel in Channels)
        {
            var filter = new Filter(LowestTone);
            if (round)
            {
                filter.Run(channel[^Math.Min(Rate.PerSecond, channel.Length)..], Pass.High);
            }

            filter.Run(channel, Pass.High);
        }
    }

    /// Adds samples. With `round`, those beyond the end continue at the start; otherwise they are lost.
    private static void Add(float[] target, ReadOnlySpan<float> sound, int at, float gain, bool round)
    {
        if (round)
        {
            at = (at % target.Length + target.Length) % target.Length;
        }
        else if (at < 0)
        {
            sound = sound[Math.Min(-at, sound.Length)..];
            at = 0;
        }

        while (sound.Length > 0 && at < target.Length)
        {
            var count = Math.Min(sound.Length, target.Length - at);
            target.AsSpan(at).Add(sound[..count], gain);

            if (!round)
            {
                return;
            }

            sound = sound[count..];
            at = 0;
        }
    }
}
