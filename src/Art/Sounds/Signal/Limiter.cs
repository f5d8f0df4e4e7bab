namespace Art.Sounds;

/// Lowers the volume shortly before loud moments, so that there is neither clipping nor audible pumping.
public static class Limiter
{
    private const float LookAhead = 2.5f;

    public static void Run(Tape tape, float ceilingDecibels = -1, bool round = false) => Run([tape], ceilingDecibels, round);

    /// Limits tapes that are played together by the same gain.
    public static void Run(Tape[] tapes, float ceilingDecibels = -1, bool round = false)
    {
        var ceiling = Decibel.ToGain(ceilingDecibels);
        if (tapes.Sum(tape => tape.Peak) <= ceiling)
        {
            return; // the sum can't be louder than all peaks together, and adding up long music takes time
        }

        var whole = Tape.Together(tapes);
        if (whole.Peak <= ceiling)
        {
            return;
        }

        var reach = Rate.Samples(LookAhead);
        var gain = Smooth(Lowest(Needed(whole, ceiling), reach, round), reach, round);
        foreach (var channel in tapes.SelectMany(tape => tape.Channels))
        {
            for (var i = 0; i < channel.Length; i++)
            {
                channel[i] *= gain[i];
            }
        }
    }

    private static float[] Needed(Tape tape, float ceiling)
    {
        var needed = new float[tape.Length];
        Array.Fill(needed, 1);
        foreach (var channel in tape.Channels)
        {
            for (var i = 0; i < needed.Length; i++)
            {
                var peak = MathF.Abs(channel[i]);
                needed[i] = peak > ceiling ? MathF.Min(needed[i], ceiling / peak) : needed[i];
            }
        }

        return needed;
    }

    /// The lowest gain within reach of each sample. Most samples need no reduction, so only the others are spread.
    private static float[] Lowest(float[] gain, int reach, bool round)
    {
        var result = new float[gain.Length];
        Array.Fill(result, 1);
        for (var i = 0; i < gain.Length; i++)
        {
            if (gain[i] >= 1)
            {
                continue;
            }

            for (var near = i - reach; near <= i + reach; near++)
            {
                var place = round ? (near + gain.Length) % gain.Length : Math.Clamp(near, 0, gain.Length - 1);
                result[place] = MathF.Min(result[place], gain[i]);
            }
        }

        return result;
    }

    /// Averages the gain over the same reach. The result is never above the gain that the middle needs.
    private static float[] Smooth(float[] gain, int reach, bool round)
    {
        var result = new float[gain.Length];
        var sum = 0.0;
        for (var i = -reach; i <= reach; i++)
        {
            sum += At(i);
        }

        for (var i = 0; i < gain.Length; i++)
        {
            result[i] = (float)(sum / (2 * reach + 1));
            sum += At(i + reach + 1) - At(i - reach);
        }

        return result;

        float At(int index) => round ? gain[(index + gain.Length) % gain.Length] : gain[Math.Clamp(index, 0, gain.Length - 1)];
    }
}
