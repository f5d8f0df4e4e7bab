namespace Art.Sounds;

/// All steps that a layer can use. Frequencies are in hertz or notes, times in milliseconds, levels in decibels.
public sealed class Vocabulary(IReadOnlyDictionary<string, Resonance> materials)
{
    public IStep Step(Phrase phrase)
    {
        var step = Source(phrase) ?? Change(phrase) ?? throw new FormatException($"knows no '{phrase.Verb}'.");
        return phrase.IsDone ? step : throw new FormatException($"has too much behind '{phrase.Verb}'.");
    }

    private IStep? Source(Phrase phrase) =>
        phrase.Verb switch
        {
            // sine 440, saw 90>60; saws 220 5 14: five of them, up to 14 cents apart
            "sine" => new Tone<SineWave>(phrase.Value()),
            "triangle" => new Tone<TriangleWave>(phrase.Value()),
            "saw" => new Tone<SawWave>(phrase.Value()),
            "square" => new Tone<SquareWave>(phrase.Value()),
            "saws" => new Saws(phrase.Value(), (int)phrase.Number(5), phrase.Number(14)),

            // fm 440 1.4 3: a sine that is modulated by another, 1.4 times as high, with depth 3
            "fm" => new ShakenTone(phrase.Value(), phrase.Value(1), phrase.Value(2)),

            // noise pink
            "noise" => new Noise(phrase.Word("white")),

            // ticks 20>60 15: so many a second, 15 % irregular
            "ticks" => new Ticks(phrase.Value(), phrase.Number(10)),

            // grains 300 12 800 6000 air: so many a second, each this long, between two frequencies
            "grains" => new Grains(
                phrase.Value(),
                phrase.Value(),
                phrase.Value(),
                phrase.Value(),
                Enum.Parse<Grain>(phrase.Word("air"), true)
            ),

            // pluck D4 900 0.5 0.2: rings for 900 ms, half bright, plucked at a fifth of its length
            "pluck" => new Pluck(phrase.Value(), phrase.Value(), phrase.Value(0.5f), phrase.Value(0.2f)),

            // strike wood 220 300 4000: the mallet is too soft to excite tones above 4000
            "strike" => new Strike(Resonance(phrase), phrase.Value(), phrase.Value(), phrase.Value(9000)),
            _ => null,
        };

    private IStep? Change(Phrase phrase) =>
        phrase.Verb switch
        {
            // hit 1 200: rises in 1 ms, has faded 200 ms later; swell 80 200 300: rises, holds, falls
            "hit" => new Hit(phrase.Value(), phrase.Value()),
            "swell" => new Swell(phrase.Value(), phrase.Value(), phrase.Value()),

            // stop hold 60: after the note's length a hand damps the ringing within 60 ms
            "stop" => new Stop(phrase.Value(), phrase.Value(60)),

            // low 800>200 2: lets lower frequencies pass; the second number is the sharpness of the corner
            "low" or "high" or "band" => new Sieve(Enum.Parse<Pass>(phrase.Verb, true), phrase.Value(), phrase.Value(0.7f)),

            // boost 2500 6 1: 6 dB more around there
            "boost" => new Boost(phrase.Value(), phrase.Value(), phrase.Value(1)),

            // mouth a>o 1.2: forms vowels, in a throat 1.2 times as long as usual
            "mouth" => new Mouth(phrase.Word("a"), phrase.Number(1)),

            // through glass 900 400 0.5: half of the signal makes glass ring
            "through" => new Through(Resonance(phrase), phrase.Value(), phrase.Value(), phrase.Value(1)),

            // drive 12: distortion by 12 dB of gain
            "drive" => new Drive(phrase.Value()),

            // tremble 7 0.5: louder and softer, by half
            "tremble" => new Tremble(phrase.Value(), phrase.Value(0.5f)),
            "ring" => new Ring(phrase.Value()),

            // sway 5 30: pitch up and down, 5 times a second, by 30 cents
            "sway" => new Sway(phrase.Value(), phrase.Value()),

            // pipe 300>900 0.7: an echo that repeats at this frequency
            "pipe" => new Pipe(phrase.Value(), phrase.Value(0.7f)),
            "backwards" => new Backwards(),
            _ => null,
        };

    private Resonance Resonance(Phrase phrase)
    {
        var name = phrase.Word("");
        return materials.TryGetValue(name, out var material) ? material : throw new FormatException($"knows no material '{name}'.");
    }
}
