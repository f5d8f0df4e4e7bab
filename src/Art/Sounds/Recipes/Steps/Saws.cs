namespace Art.Sounds;

/// Several players at once, each slightly out of tune, and differently each time.
public sealed class Saws(Value frequency, int players, float cents) : Source
{
    protected override void Make(Span<float> samples, Take take)
    {
        var pitch = frequency.Over(take);
        for (var player = 0; player < players; player++)
        {
            var place = players == 1 ? 0 : 2f * player / (players - 1) - 1;
            var off = MathF.Pow(2, (place * cents + take.Dice.Swing() * cents * 0.2f) / 1200);
            Tone<SawWave>.Add(samples, pitch.Times(off), take.Dice.Unit(), take);
        }
    }
}
