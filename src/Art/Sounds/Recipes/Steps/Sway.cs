/*
 * Reads a copy of the signal through a delay that swings like a sine; the changing delay bends the
 * pitch.
 */
namespace Art.Sounds;

/// Changes the pitch up and down by reading the samples from a moving position.
public sealed class Sway(Value perSecond, Value cents) : IStep
{
    public void Run(Span<float> samples, Take take)
    {
        var rate = take.Fit(perSecond.Fix(take));
        // Makes the steepest change of the delay match the cents: for 100, reading runs at most
        // about 1.059 times as fast.
        var reach = (MathF.Pow(2, cents.Fix(take) / 1200) - 1) / (MathF.Tau * rate) * Rate.PerSecond;
        var dry = samples.ToArray();
        // At 0.75 the sine is lowest, so the delay is zero where a loop starts.
        var start = take.Loops ? 0.75f : take.Dice.Unit();
        for (var i = 0; i < samples.Length; i++)
        {
            var place = i - reach * (1 + Sine.At(start + (i - take.WarmUp) * rate / Rate.PerSecond));
            var before = (int)MathF.Floor(place);
            samples[i] = before < 0 ? 0 : float.Lerp(dry[before], dry[Math.Min(before + 1, dry.Length - 1)], place - before);
        }
    }
}
