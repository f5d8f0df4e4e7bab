namespace Art.Sounds;

/// Plays a layer several times: `again 5 60>20 -3` means five times in all, with gaps from 60 ms down to 20, each 3 dB softer than the
/// last.
public sealed class Repeat(Phrase phrase)
{
    private const float Jitter = 0.12f;

    private readonly int _times = (int)phrase.Number();
    private readonly Value _gap = phrase.Value();
    private readonly float _fade = phrase.Number(-2);

    /// Makes the layer again for each repetition, so that no two are the same.
    public float[] Run(Func<float[]> play, Take take)
    {
        take.Length = _times - 1;
        var gaps = _gap.Over(take);
        var start = 0;
        var end = 0;
        var parts = new List<(int Start, float[] Samples)>();
        for (var i = 0; i < _times; i++)
        {
            var samples = play();
            parts.Add((start, samples));
            end = Math.Max(end, start + samples.Length);
            start += Rate.Samples(gaps.At(i) * (1 + take.Dice.Swing() * Jitter));
        }

        var tape = new Tape(1, end);
        for (var i = 0; i < _times; i++)
        {
            tape.Mix(parts[i].Samples, parts[i].Start, Decibel.ToGain(_fade * i + take.Dice.Swing()));
        }

        return tape.Channels[0];
    }
}
