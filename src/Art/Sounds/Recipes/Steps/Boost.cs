/*
 * Changes the loudness of one frequency band by adding a scaled, filtered copy to the samples.
 */
namespace Art.Sounds;

public sealed class Boost(Value frequency, Value decibels, Value sharpness) : IStep
{
    public void Run(Span<float> samples, Take take)
    {
        var sharp = sharpness.Fix(take);
        // The samples already count once, hence the -1: 0 decibels adds nothing, and negative
        // values subtract the band.
        var more = (Decibel.ToGain(decibels.Fix(take)) - 1) / sharp;
        var band = samples.ToArray();
        new Filter(frequency.Fix(take), sharp).Run(band, Pass.Band);
        for (var i = 0; i < samples.Length; i++)
        {
            samples[i] += band[i] * more;
        }
    }
}
