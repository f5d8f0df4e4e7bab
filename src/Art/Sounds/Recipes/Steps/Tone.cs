/*
 * Adds a wave to the buffer by tracking its phase in oscillations. Make starts at phase zero,
 * while Saws calls Add once per player with a random start, so the voices sum. In a loop the whole
 * pitch curve is stretched by one factor.
 */
namespace Art.Sounds;

public sealed class Tone<TWave>(Value frequency) : Source
    where TWave : IWave
{
    protected override void Make(Span<float> samples, Take take) => Add(samples, frequency.Over(take), 0, take);

    public static void Add(Span<float> samples, Glide pitch, float start, Take take)
    {
        var turns = start;
        var stretch = Stretch(samples.Length, pitch, take);
        var step = pitch.First * stretch / Rate.PerSecond;
        for (var i = 0; i < samples.Length; i++)
        {
            if (!pitch.IsStill && i % Rate.Block == 0)
            {
                step = pitch.At(i) * stretch / Rate.PerSecond;
            }

            samples[i] += TWave.At(turns, step);
            turns += step;
            // The wave shapes need turns from 0 to below 1; one subtraction is enough while a step
            // stays below 1.
            turns -= turns >= 1 ? 1 : 0;
        }
    }

    /// The factor for a tone's frequency in a loop. It makes the number of oscillations whole, so that the end fits the start.
    private static float Stretch(int length, Glide pitch, Take take)
    {
        if (!take.Loops)
        {
            return 1;
        }

        var turns = 0f;
        for (var i = 0; i < length; i += Rate.Block)
        {
            turns += pitch.At(i) * Math.Min(Rate.Block, length - i) / Rate.PerSecond;
        }

        // 9.6 oscillations become 10 by a factor of about 1.042.
        return MathF.Max(1, MathF.Round(turns)) / turns;
    }
}
