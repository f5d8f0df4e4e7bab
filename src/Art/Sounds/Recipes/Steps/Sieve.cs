/*
 * Runs one filter over the signal in place, in a single pass if the corner is still, otherwise
 * retuned for each block.
 */
namespace Art.Sounds;

public sealed class Sieve(Pass pass, Value frequency, Value sharpness) : IStep
{
    public void Run(Span<float> samples, Take take)
    {
        var corner = frequency.Over(take);
        var sharp = sharpness.Fix(take);
        var filter = new Filter(corner.First, sharp);
        if (corner.IsStill)
        {
            filter.Run(samples, pass);
            return;
        }

        for (var i = 0; i < samples.Length; i += Rate.Block)
        {
            // Tune keeps the filter's state, so the blocks join; warm-up samples lie before time
            // zero.
            filter.Tune(corner.At(i - take.WarmUp), sharp);
            filter.Run(samples.Slice(i, Math.Min(Rate.Block, samples.Length - i)), pass);
        }
    }
}
