namespace Art.Sounds;

/// How a kind of thing rings: its tones as ratios to the lowest, how loud each is, and how much
/// sooner the high ones die. Nothing round is quite round, so its tones come as twins that beat.
public sealed record Resonance(float[] Ratios, float[] Levels, float Damping, float Twins = 0)
{
    private const float TwinLevel = 0.6f;

    /// The tones of a thing that is struck; `hardest` is the highest one that the mallet can wake.
    public Resonators Struck(float lowest, float seconds, float hardest, Dice dice)
    {
        var tones = new Resonators();
        for (var i = 0; i < Ratios.Length; i++)
        {
            var (ratio, level) = Mode(i, dice);
            var reach = lowest * ratio / hardest;
            level /= 1 + reach * reach;
            tones.Add(lowest * ratio, Ring(seconds, ratio), level);
            if (Twins > 0)
            {
                tones.Add(lowest * ratio * (1 + Twins * dice.Between(0.5f, 1.5f)), Ring(seconds, ratio), level * TwinLevel);
            }
        }

        return tones;
    }

    /// Seconds until a tone has died, if the lowest takes this long.
    public float Ring(float seconds, float ratio) => seconds * MathF.Pow(MathF.Max(ratio, 0.25f), -Damping);

    /// A tone of the same thing, struck a little elsewhere. The thing's own tone stays in tune.
    private (float Ratio, float Level) Mode(int index, Dice dice)
    {
        var ratio = Ratios[index];
        return (ratio == 1 ? 1 : ratio * (1 + dice.Swing() * 0.003f), Levels[index] * dice.Between(0.7f, 1.2f));
    }
}
