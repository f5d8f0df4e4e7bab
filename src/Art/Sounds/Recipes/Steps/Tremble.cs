/*
 * Multiplies the signal by a sine-shaped gain that moves between 1 and 1 minus the depth.
 */
namespace Art.Sounds;

public sealed class Tremble(Value perSecond, Value depth) : IStep
{
    public void Run(Span<float> samples, Take take)
    {
        var rate = perSecond.Over(take);
        var deep = depth.Over(take);
        // A loop keeps one fitted rate throughout, so that its end meets its start.
        var isEven = rate.IsStill || take.Loops;
        var step = take.Fit(rate.First) / Rate.PerSecond;
        var turns = take.Loops ? -take.WarmUp * step : 0;
        var half = deep.First / 2;
        for (var i = 0; i < samples.Length; i++)
        {
            if (i % Rate.Block == 0)
            {
                step = isEven ? step : rate.At(i) / Rate.PerSecond;
                half = deep.At(i - take.WarmUp) / 2;
            }

            // The quarter turn puts the gain at 1 for zero turns; a depth of 0.5 lowers it to 0.5
            // half an oscillation later.
            samples[i] *= 1 - half + half * Sine.At(turns + 0.25f);
            turns += step;
        }
    }
}
