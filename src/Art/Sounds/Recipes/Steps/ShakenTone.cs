/*
 * Makes a sine whose phase is pushed by a second sine; both phases advance with each sample, while
 * pitch, ratio and depth are renewed once per block.
 */
namespace Art.Sounds;

public sealed class ShakenTone(Value frequency, Value ratio, Value depth) : Source
{
    protected override void Make(Span<float> samples, Take take)
    {
        var pitch = frequency.Over(take);
        var ratios = ratio.Over(take);
        var depths = depth.Over(take);
        var carrier = 0f;
        var shaker = 0f;
        var step = 0f;
        var shakerStep = 0f;
        var reach = 0f;
        for (var i = 0; i < samples.Length; i++)
        {
            if (i % Rate.Block == 0)
            {
                var now = take.Fit(pitch.At(i));
                step = now / Rate.PerSecond;
                // Fitted on its own, because a ratio such as 1.4 would not give the shaker whole
                // oscillations in a loop.
                shakerStep = take.Fit(now * ratios.At(i)) / Rate.PerSecond;
                // Turns the depth from radians into oscillations: 3 becomes about 0.48.
                reach = depths.At(i) / MathF.Tau;
            }

            samples[i] = Sine.At(carrier + reach * Sine.At(shaker));
            carrier = (carrier + step) % 1;
            shaker = (shaker + shakerStep) % 1;
        }
    }
}
