/*
 * Scatters short grains at random over the samples and adds them up, so they may overlap. Make
 * walks from start to start, reading rate, length and pitch range at each place so that they can
 * change along the way, and Add renders one grain. The random draws come from the take's dice, so
 * an extra draw changes the grains that follow.
 */
namespace Art.Sounds;

public enum Grain
{
    /// A short burst of noise: paper, sand, leaves.
    Air,

    /// A short tone: glass, coins, pebbles.
    Ping,

    /// A short rising tone: water.
    Drop,
}

/// Many tiny sounds, all different.
public sealed class Grains(Value perSecond, Value milliseconds, Value lowest, Value highest, Grain kind) : Source
{
    private const float Rise = 0.9f;

    protected override void Make(Span<float> samples, Take take)
    {
        var rate = perSecond.Over(take);
        var lengths = milliseconds.Over(take);
        var low = lowest.Over(take);
        var high = highest.Over(take);
        var place = 0f;
        while (place < samples.Length)
        {
            var start = (int)place;
            var length = Rate.Samples(lengths.At(start) * take.Dice.Between(0.5f, 1.5f));
            var level = take.Dice.Unit();
            // The minimum of 24 samples leaves room for the fade-in of 12. Squaring favours quiet
            // grains: a draw of 0.5 gives 0.25 + 0.05 = 0.3.
            Add(samples, start, Math.Max(length, 24), take.Dice.Pitch(low.At(start), high.At(start)), level * level + 0.05f, take);

            // The first grain comes at once, the others at random times.
            place += -MathF.Log(1 - take.Dice.Unit()) * Rate.PerSecond / rate.At(start);
        }
    }

    private void Add(Span<float> samples, int start, int length, float frequency, float level, Take take)
    {
        // After `length` samples the level has shrunk to e^-5, under 1 %, so the grain ends
        // without a click.
        var shrink = MathF.Exp(-5f / length);
        var filter = new Filter(frequency, 3);
        var step = frequency / Rate.PerSecond;
        var turns = 0f;
        for (var i = 0; i < length; i++)
        {
            var place = start + i;
            if (place >= samples.Length)
            {
                if (!take.Loops)
                {
                    return;
                }

                // In a loop the rest of the grain continues at the beginning, which hides the
                // seam. One subtraction is enough while a grain is no longer than the samples.
                place -= samples.Length;
            }

            float sample;
            if (kind == Grain.Air)
            {
                sample = filter.Band(take.Dice.Swing());
            }
            else
            {
                sample = Sine.At(turns);
                // Summing the steps keeps the wave unbroken while a drop climbs to nearly 1.9
                // times its first frequency.
                turns += kind == Grain.Drop ? step * (1 + Rise * i / length) : step;
            }

            samples[place] += sample * level * MathF.Min(1, i / 12f);
            level *= shrink;
        }
    }
}
