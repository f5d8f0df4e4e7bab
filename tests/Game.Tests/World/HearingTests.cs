using System.Text;
using Engine.Audio;

namespace Korrin.Tests.World;

/// Which sounds are heard, and when.
public sealed class HearingTests : IDisposable
{
    private readonly Ears _ears = new();
    private readonly EngineHost _engine;
    private readonly SoundShelf _shelf;

    public HearingTests()
    {
        _engine = new(
            new()
            {
                IsVirtual = true,
                Sound = _ears,
                Files = new Recipes(),
            }
        );
        _shelf = new(Assets);
        Backstage.Open(); // a game that was left while it began keeps it closed for a while
    }

    public void Dispose() => _engine.Dispose();

    [Fact]
    public void Coins_that_come_together_are_counted_one_by_one()
    {
        _shelf.BakeEffects().Wait(TimeSpan.FromSeconds(20)); // made on other threads
        var coins = new SoundController(new SceneObject("Sounds").Transform, _shelf);
        coins.InitializeSettings(new() { Key = "Coin", Gap = 0.06f });
        for (var i = 0; i < 6; i++)
            coins.Play(null, 1 + i / 6f);
        for (var i = 0; i < 60; i++)
        {
            coins.Update();
            _engine.Update();
        }
        Assert.Equal(6, _ears.Begun.Count);
        Assert.All(_ears.Begun.Zip(_ears.Begun.Skip(1)), pair => Assert.True(pair.Second.Time - pair.First.Time >= 0.059));
        Assert.All(_ears.Begun, coin => Assert.Equal(1, coin.Voice.Pitch)); // its notes climb, and stay in tune
    }

    [Fact]
    public void Who_speaks_lets_a_jingle_end_and_says_only_what_still_counts()
    {
        var speech = new SpeechService(new() { Voices = new Dictionary<string, string> { ["Otti"] = "Otti" } }, _shelf);
        var start = Clock.RealNow;
        speech.PlayJingle("Done", 3);
        speech.Say("Otti", new("say/First"), null);
        speech.Say("Otti", new("say/Second"), null);
        for (var i = 0; i < 2000 && _ears.Begun.Count == 0; i++)
        {
            speech.Tick();
            _engine.Update();
            Thread.Sleep(1); // it is spoken beside the game
        }
        for (var i = 0; i < 60; i++)
            _engine.Update();
        Assert.True(Assert.Single(_ears.Begun).Time - start > 1.5);
    }

    [Theory]
    [InlineData(2, -6)]
    [InlineData(50, 0)]
    public void Music_steps_back_only_for_a_voice_that_is_near(float metres, float decibels)
    {
        new SceneObject("Ears").Add(new SoundListener());
        var speaker = new SceneObject("Otti") { Transform = { Position = new(0, 0, metres) } };
        var speech = new SpeechService(new() { Voices = new Dictionary<string, string> { ["Otti"] = "Otti" } }, _shelf);
        speech.Say("Otti", new("say/First"), speaker.Transform);
        var lowest = 0f;
        for (var i = 0; i < 2000 && (_ears.Begun.Count == 0 || lowest > decibels); i++)
        {
            speech.Tick();
            _engine.Update();
            lowest = MathF.Min(lowest, Mixer["MusicBehindSpeech"]);
            Thread.Sleep(1); // it is spoken beside the game
        }
        Assert.Single(_ears.Begun);
        Assert.Equal(decibels, lowest, 0.5f);
    }

    private sealed class Ears : ISoundDevice
    {
        public List<(double Time, Voice Voice)> Begun { get; } = [];

        public void Play(ReadOnlySpan<Voice> voices)
        {
            foreach (var voice in voices)
                if (!Begun.Exists(known => known.Voice.Id == voice.Id))
                    Begun.Add((Clock.RealNow, voice));
        }
    }

    private sealed class Recipes : IFileSource
    {
        private static readonly Dictionary<string, string> All = new()
        {
            ["Sounds/Few.json"] =
                """{ "$type": "EffectBook", "pitchSpread": 0.1, "effects": { "Coin": { "notes": "D5 E5", "order": "climb", "layers": ["sine note | hit 1 20"] } } }""",
            ["Mixer.json"] = """{ "$type": "MixerLayout", "groups": { "MusicBehindSpeech": {} } }""",
            ["Sounds/Voices.json"] = """{ "$type": "VoiceBook", "voices": { "Otti": { "notes": "D4", "line": "Hm." } } }""",
        };

        public Stream? Open(string path) => All.TryGetValue(path, out var text) ? new MemoryStream(Encoding.UTF8.GetBytes(text)) : null;

        public IEnumerable<string> List(string folder) => All.Keys.Where(path => path.StartsWith(folder, StringComparison.Ordinal));
    }
}
