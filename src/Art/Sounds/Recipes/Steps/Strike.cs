namespace Art.Sounds;

/// A thing that is hit with a mallet. The softer the mallet, the fewer high tones it excites.
public sealed class Strike(Resonance material, Value frequency, Value rings, Value mallet) : Source, ILasting
{
    public float Lasts(Take take) => rings.Fix(take) * MathF.Max(1, material.Ring(1, material.Ratios.Min()));

    protected override void Make(Span<float> samples, Take take)
    {
        samples[0] = 1;
        material.Struck(frequency.Fix(take), rings.Fix(take) / 1000, mallet.Fix(take), take.Dice).Run(samples);
    }
}
