namespace Art.Sounds;

/// A source and the steps that change it: `noise | band 900>4200 2 | hit 2 130 | gain -6`. Every layer is first brought to the same
/// loudness; `gain` then sets its difference to the others.
public sealed class Layer
{
    /// The level to which a layer is brought before its gain, so that later steps can rely on it.
    private const float Reference = -20;
    private const float WarmUp = 400;

    private readonly List<IStep> _steps = [];
    private readonly ILasting? _clock;
    private Value _start = 0;
    private Value _gain = 0;
    private Repeat? _repeat;

    public Layer(string text, Vocabulary vocabulary)
    {
        foreach (var part in text.Split('|'))
        {
            Read(new Phrase(part), vocabulary);
        }

        // The length comes from an envelope if there is one, otherwise from the source.
        var clocks = _steps.OfType<ILasting>().ToList();
        _clock = clocks.FirstOrDefault(step => step is IEnvelope) ?? clocks.FirstOrDefault();
    }

    /// The side: from -1, left, to 1, right.
    public float Pan { get; private set; }

    /// Whether it is made separately for each ear.
    public bool IsWide { get; private set; }

    public int Start(Take take) => Rate.Samples(_start.Fix(take));

    public float[] Play(Take take, int loop = 0) => _repeat?.Run(() => Once(take, loop), take) ?? Once(take, loop);

    /// Applies the steps to existing samples, for layers without a source.
    public void Change(Span<float> samples, Take take)
    {
        take.Length = samples.Length;
        foreach (var step in _steps)
        {
            step.Run(samples, take);
        }
    }

    private float[] Once(Take take, int loop)
    {
        take.Length = loop > 0 ? loop : Rate.Samples((_clock ?? throw new FormatException("needs a 'hit' or a 'swell'.")).Lasts(take));
        take.WarmUp = take.Loops ? Math.Min(Rate.Samples(WarmUp), loop) : 0;
        var samples = new float[take.WarmUp + take.Length];
        foreach (var step in _steps)
        {
            step.Run(samples, take);
        }

        samples = take.WarmUp > 0 ? samples[take.WarmUp..] : samples;
        Level(samples, take);
        return samples;
    }

    private void Read(Phrase phrase, Vocabulary vocabulary)
    {
        switch (phrase.Verb)
        {
            case "at":
                _start = phrase.Value();
                break;
            case "gain":
                _gain = phrase.Value();
                break;
            case "pan":
                Pan = phrase.Number();
                break;
            case "wide":
                IsWide = true;
                break;
            case "again":
                _repeat = new Repeat(phrase);
                break;
            default:
                _steps.Add(vocabulary.Step(phrase));
                break;
        }
    }

    private void Level(float[] samples, Take take)
    {
        var tape = new Tape(samples);
        var loudness = take.Loops ? Loudness.Whole(tape) : Loudness.Loudest(tape, Loudness.Instant);
        tape.Scale(Decibel.ToGain(Reference + _gain.Fix(take) - loudness));
    }
}
