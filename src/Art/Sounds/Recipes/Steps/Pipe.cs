/*
 * Feeds a delayed, dulled copy of the output back into the signal through a circular buffer, whose
 * delay follows the pitch block by block.
 */
namespace Art.Sounds;

/// A tube: the signal is reflected again and again.
public sealed class Pipe(Value frequency, Value strength) : IStep
{
    private const float Lowest = 30;

    public void Run(Span<float> samples, Take take)
    {
        var pitch = frequency.Over(take);
        var back = strength.Fix(take);
        var loop = new float[(int)(Rate.PerSecond / Lowest)];
        var at = 0;
        var delay = 0f;
        var dull = 0f;
        for (var i = 0; i < samples.Length; i++)
        {
            if (i % Rate.Block == 0)
            {
                // At least 2 samples, so that both interpolated reads lie behind the write
                // position; the upper limit stops them from reaching it the other way round.
                delay = Math.Clamp(Rate.PerSecond / pitch.At(i - take.WarmUp), 2, loop.Length - 2);
            }

            var place = at - delay + loop.Length;
            var before = (int)place;
            var returned = float.Lerp(loop[before % loop.Length], loop[(before + 1) % loop.Length], place - before);
            // Smoothing inside the feedback takes away more of the high tones on each pass.
            dull += 0.6f * (returned - dull);
            samples[i] += dull * back;
            loop[at] = samples[i];
            at = at + 1 == loop.Length ? 0 : at + 1;
        }
    }
}
