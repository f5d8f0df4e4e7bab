namespace Art.Sounds;

public sealed class Noise : Source
{
    /// The lowest frequency of noise. Lower ones only cost loudness, and most speakers cannot play them.
    private const float Lowest = 75;

    /// The length of a stored piece of noise. Short sounds use parts of it, each from another place.
    private const int StoreLength = 6 * Rate.PerSecond;

    private static readonly Dictionary<string, float> Slopes = new()
    {
        ["white"] = 0,
        ["pink"] = -3,
        ["brown"] = -6,
    };
    private static readonly Dictionary<string, Lazy<float[]>> Stores = Slopes.ToDictionary(
        slope => slope.Key,
        slope => new Lazy<float[]>(() =>
        {
            var samples = new float[StoreLength];
            Colour(samples, slope.Value, 0, new Dice(7));
            return samples;
        })
    );

    private readonly float _slope;
    private readonly Lazy<float[]> _store;

    public Noise(string colour)
    {
        _slope = Slopes.TryGetValue(colour, out var slope) ? slope : throw new FormatException($"knows no {colour} noise.");
        _store = Stores[colour];
    }

    protected override void Make(Span<float> samples, Take take)
    {
        if (take.Loops || samples.Length > StoreLength / 2)
        {
            Colour(samples, _slope, take.WarmUp, take.Dice);
            return;
        }

        _store.Value.AsSpan(take.Dice.Below(StoreLength - samples.Length), samples.Length).CopyTo(samples);
    }

    private static void Colour(Span<float> samples, float slope, int warmUp, Dice dice)
    {
        foreach (ref var sample in samples)
        {
            sample = dice.Swing();
        }

        if (slope == 0)
        {
            return;
        }

        // The filters first run over the end of a loop, so that its end and its start fit together.
        var tilt = new Tilt(slope);
        var floor = new Filter(Lowest);
        var end = samples[^warmUp..].ToArray();
        tilt.Run(end);
        floor.Run(end, Pass.High);
        tilt.Run(samples);
        floor.Run(samples, Pass.High);
    }
}
