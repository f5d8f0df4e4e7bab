namespace Art.Sounds;

/// Loudness as the ear perceives it: a tone of 60 hertz counts a tenth, and everything above two kilohertz counts more.
public static class Loudness
{
    private const float BassEnds = 110;
    private const float BrightStarts = 1700;
    private const float MoreBright = 0.58f;

    /// The step in which energy is added up: 2 ms.
    private const int Step = Rate.PerSecond / 500;

    /// The length in milliseconds of the loudest moments by which a mix is judged. Single layers are judged by the shorter one.
    public const float Moment = 100;
    public const float Instant = 20;

    private const float Phrase = 400;

    /// The loudness of the loudest part of so many milliseconds.
    public static float Loudest(Tape tape, float milliseconds = Moment)
    {
        var window = Rate.Samples(milliseconds) / Step;
        return ToDecibels(Windows(Energy(tape), window).Max());
    }

    /// The loudness of the whole without its pauses: parts 10 dB below the rest don't count. Several tapes count as playing together.
    public static float Whole(params Tape[] tapes)
    {
        var energy = Energy(tapes[0]);
        foreach (var tape in tapes.AsSpan(1))
        {
            energy.AsSpan().Add(Energy(tape), 1);
        }

        var windows = Windows(energy, Rate.Samples(Phrase) / Step);
        var gate = windows.Average() / 10;
        return ToDecibels(windows.Where(energy => energy >= gate).Average());
    }

    /// The loudness around each moment, every 100 ms.
    public static float[] Course(Tape tape)
    {
        var windows = Windows(Energy(tape), Rate.Samples(Phrase) / Step);
        return [.. windows.Where((_, i) => i % 50 == 0).Select(ToDecibels)];
    }

    private static float ToDecibels(float energy) => 10 * MathF.Log10(MathF.Max(energy, 1e-12f));

    private static float[] Windows(float[] energy, int window)
    {
        var windows = new float[energy.Length];
        var sum = 0.0;
        for (var i = 0; i < energy.Length; i++)
        {
            sum += energy[i] - (i >= window ? energy[i - window] : 0);
            windows[i] = (float)sum / (window * Step);
        }

        return windows;
    }

    /// The energy of both channels together. A single channel counts for both ears.
    private static float[] Energy(Tape tape)
    {
        var energy = new float[(tape.Length + Step - 1) / Step];
        var weight = tape.IsWide ? 1 : 2;
        var bass = Follow(BassEnds);
        var bright = Follow(BrightStarts);
        foreach (var channel in tape.Channels)
        {
            var dull = 0f;
            var low = 0f;
            var lower = 0f;
            for (var step = 0; step < energy.Length; step++)
            {
                var sum = 0f;
                foreach (var heard in channel.AsSpan(step * Step, Math.Min(Step, channel.Length - step * Step)))
                {
                    dull = MathF.FusedMultiplyAdd(dull, 1 - bright, heard * bright);
                    var sample = heard + MoreBright * (heard - dull);
                    low = MathF.FusedMultiplyAdd(low, 1 - bass, sample * bass);
                    sample -= low;
                    lower = MathF.FusedMultiplyAdd(lower, 1 - bass, sample * bass);
                    sample -= lower;
                    sum += sample * sample;
                }

                energy[step] += sum * weight;
            }
        }

        return energy;
    }

    private static float Follow(float frequency) => 1 - MathF.Exp(-MathF.Tau * frequency / Rate.PerSecond);
}
