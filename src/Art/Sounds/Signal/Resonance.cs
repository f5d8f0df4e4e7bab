namespace Art.Sounds;

/// How a kind of thing rings: its tones as ratios to the lowest, the level of each, and how much faster the high ones fade. Real round
/// things are slightly uneven, so their tones come in pairs that beat against each other.
public sealed record Resonance(float[] Ratios, float[] Levels, float Damping, float Twins = 0)
{
    private const float TwinLevel = 0.6f;

    /// The tones of a thing that is hit. `hardest` is the highest frequency that the mallet can excite.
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

    /// Seconds until a tone has faded, if the lowest takes `seconds`.
    public float Ring(float seconds, float ratio) => seconds * MathF.Pow(MathF.Max(ratio, 0.25f), -Damping);

    /// One tone, with a small random change as if the thing were hit at another place. The lowest tone stays in tune.
    private (float Ratio, float Level) Mode(int index, Dice dice)
    {
        var ratio = Ratios[index];
        return (ratio == 1 ? 1 : ratio * (1 + dice.Swing() * 0.003f), Levels[index] * dice.Between(0.7f, 1.2f));
    }
}
