/*
 * Leaves the signal alone until the start, then fades it along half a cosine and silences what
 * follows.
 */
namespace Art.Sounds;

public sealed class Stop(Value after, Value fall) : IStep
{
    public void Run(Span<float> samples, Take take)
    {
        var start = Rate.Samples(after.Fix(take));
        // At least one sample, because the loop divides by it.
        var length = Math.Max(1, Rate.Samples(fall.Fix(take)));
        for (var i = start; i < samples.Length; i++)
        {
            var passed = (i - start) / (float)length;
            samples[i] *= passed >= 1 ? 0 : 0.5f + 0.5f * MathF.Cos(MathF.PI * passed);
        }
    }
}
