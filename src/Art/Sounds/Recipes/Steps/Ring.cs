namespace Art.Sounds;

/// Multiplies the signal with a tone (ring modulation). Every tone becomes two others.
public sealed class Ring(Value frequency) : IStep
{
    public void Run(Span<float> samples, Take take)
    {
        var pitch = frequency.Over(take);
        var step = take.Fit(pitch.First) / Rate.PerSecond;
        var turns = take.Loops ? -take.WarmUp * step : 0;
        for (var i = 0; i < samples.Length; i++)
        {
            samples[i] *= Sine.At(turns);
            turns = (turns + (take.Loops ? step : pitch.At(i) / Rate.PerSecond)) % 1;
        }
    }
}
