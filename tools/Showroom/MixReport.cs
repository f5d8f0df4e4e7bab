using Art.Sounds;
using Engine.Desktop;

namespace Korrin.Showroom;

/// Evaluates a recording: which sounds are loud when, and whether the mix keeps to its rules.
internal sealed class MixReport(SoundRecorder recorder)
{
    /// The least distance of speech above the music in decibels, and the least time between two changes of music in seconds.
    private const float LeastSpeech = 6;
    private const float LeastStay = 6;

    /// The themes of fights. They may start before the least time of another theme is over.
    private static readonly string[] Fights = ["Battle", "Boss"];

    /// Speech is measured in moments of 100 ms. Those quieter than the loudest by more than `Murmur` decibels are not part of a word, and a
    /// pause of more than `Pause` moments separates two lines.
    private const float Murmur = 14;
    private const int Pause = 6;

    /// Metres a second. At a higher speed there is wind, and the music changes.
    private const float Stroll = 5;
    private const float Nothing = -90;

    /// A voice below this level is far away and need not be understood.
    private const float Far = -36;

    private readonly List<(double Time, string Name)> _begun = [];
    private readonly List<(double Time, string Theme)> _themes = [];
    private readonly List<bool> _isCalm = []; // one entry a second
    private readonly double _start = Clock.RealNow;

    private double Now => Clock.RealNow - _start;

    public void Begun(string name) => _begun.Add((Now, name));

    /// Measures the present sound. Call it after each update.
    public void Follow()
    {
        var theme = Scenes.Services.Get<IMusicManager>().Theme;
        if (_themes.Count == 0 || _themes[^1].Theme != theme)
            _themes.Add((Now, theme));
        while (_isCalm.Count <= (int)Now)
            _isCalm.Add(true);
        _isCalm[(int)Now] &= theme != "Title" && IsExploring() && IsStrolling();
    }

    private static bool IsExploring()
    {
        var context = Scenes.Services.Get<IGameAudioContext>();
        return context.CurrentActivityType == MusicActivityType.Exploration && context.CurrentScreenName == "BattleScreenViewMediator";
    }

    private static bool IsStrolling() =>
        Scenes.Services.Get<IPlayerProvider>().Unit is { IsActive: true } hero && hero.Body.Velocity.Flat.Length() < Stroll;

    public void Tell()
    {
        var tracks = recorder.Tracks.ToDictionary(track => track.Key, track => ToTape(track.Value));
        var whole = ToTape(recorder.Mix());
        var none = new Tape(2, whole.Length);
        Tape Track(params string[] names) => Tape.Together([none, .. names.Where(tracks.ContainsKey).Select(name => tracks[name])]);
        var music = Loudness.Course(Track("Music"));
        var places = Loudness.Course(Track("Ambience", "Places"));
        var speech = Loudness.Course(Track("Voices"));
        var effects = Loudness.Course(Track("Effects", "Interface"));

        Console.WriteLine(" s  music places speech effects  peak  begun");
        for (var second = 0; second < whole.Length / Rate.PerSecond; second++)
        {
            var names = _begun
                .Where(sound => (int)sound.Time == second)
                .GroupBy(sound => sound.Name)
                .Select(same => same.Count() > 1 ? $"{same.Key}×{same.Count()}" : same.Key);
            var span = new Range(second * 10, Math.Min(second * 10 + 10, music.Length));
            Console.WriteLine(
                $"{second, 2} {Most(music[span]), 6:0} {Most(places[span]), 6:0} {Most(speech[span]), 6:0} "
                    + $"{Most(effects[span]), 7:0} {Peak(whole, second), 5:0.00}  {string.Join(' ', names)}"
            );
        }

        TellSpeech(music, speech);
        TellCalm(music, places, speech);
        var routing = Scenes.Services.Get<MusicRoutingSettings>();
        // the first theme began before the recording
        var stays = _themes
            .Zip(_themes.Skip(1))
            .Skip(1)
            .Where(pair => !Fights.Contains(pair.Second.Theme) && !routing.IsOfWindow(pair.First.Theme))
            .Select(pair => pair.Second.Time - pair.First.Time)
            .ToArray();
        var themes = string.Join(", ", _themes.Select(theme => $"{theme.Theme} from {theme.Time:0.0}"));
        Console.WriteLine($"music: {themes}{(stays.Length == 0 ? "" : Judge(stays.Min(), LeastStay, "the shortest stayed {0:0.0} s"))}");
        var squeezed = whole.Channels[0].Count(sample => MathF.Abs(sample) > 1) * 1000f / Rate.PerSecond;
        Console.WriteLine($"peak: {whole.Peak:0.00}, {squeezed:0.0} ms too loud: {(squeezed < 1 ? "good" : "BAD")}");
    }

    /// Compares the loudness of each spoken line with the music at the same time.
    private static void TellSpeech(float[] music, float[] speech)
    {
        var words = Enumerable.Range(0, speech.Length).Where(i => speech[i] > Math.Max(speech.Max() - Murmur, Far)).ToArray();
        if (words.Length == 0)
            return;
        var lines = new List<List<int>>();
        foreach (var i in words)
        {
            if (lines.Count == 0 || i - lines[^1][^1] > Pause)
                lines.Add([]);
            lines[^1].Add(i);
        }
        var distances = lines
            .Where(line => line.Count > 2)
            .Select(line => (At: line[0] / 10f, Above: Mean(speech, line) - Mean(music, line)))
            .ToArray();
        if (distances.Length == 0)
            return;
        var worst = distances.MinBy(line => line.Above);
        Console.WriteLine(
            $"speech: {Mean(speech, words) - Mean(music, words):0.0} dB above the "
                + $"music{Judge(worst.Above, LeastSpeech, $"the worst of {distances.Length} lines, at {worst.At:0.0} s, {{0:0.0}} dB")}"
        );
    }

    private void TellCalm(float[] music, float[] places, float[] speech)
    {
        var calm = Enumerable
            .Range(0, music.Length)
            .Where(i => i / 10 < _isCalm.Count && _isCalm[i / 10] && speech[i] < Nothing / 2)
            .ToArray();
        if (calm.Length < 50)
            return;
        Console.WriteLine(
            $"city: {Mean(places, calm):0} dB, music {Mean(music, calm):0} dB in {calm.Length / 10} s in which nothing "
                + $"happens{Judge(Mean(places, calm) - Mean(music, calm), 0, "{0:0.0} dB above it")}"
        );
    }

    private static string Judge(double value, double least, string text) =>
        $"; {string.Format(text, value)}: {(value >= least ? "good" : "BAD")}";

    private static float Most(float[] course) => course.Length == 0 ? Nothing : Math.Max(course.Max(), Nothing);

    private static float Mean(float[] course, IEnumerable<int> moments) =>
        10 * MathF.Log10(moments.Average(i => MathF.Pow(10, Math.Max(course[i], Nothing) / 10)));

    private static float Peak(Tape tape, int second) =>
        tape.Channels.Max(channel => channel.AsSpan(second * Rate.PerSecond, Rate.PerSecond).ToArray().Max(MathF.Abs));

    private static Tape ToTape(IReadOnlyList<float> samples)
    {
        var tape = new Tape(2, samples.Count / 2);
        for (var i = 0; i < tape.Length; i++)
        {
            tape.Channels[0][i] = samples[i * 2];
            tape.Channels[1][i] = samples[i * 2 + 1];
        }
        return tape;
    }
}
