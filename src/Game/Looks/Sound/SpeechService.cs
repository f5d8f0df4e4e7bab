namespace Korrin.World;

/// Which speaker has which voice.
public sealed class SpeechSettings : Asset
{
    /// Voices by the beginning of a speaker's id or of a line's term.
    public IReadOnlyDictionary<string, string> Voices { get; init; } = new Dictionary<string, string>();

    /// Decibels by which the music steps back while somebody speaks beside the player, and while a jingle rings.
    public float MusicDuck { get; init; } = -6;
    public float JingleDuck { get; init; } = -12;

    /// Decibels by which all other sounds step back while the player is told something.
    public float EffectsDuck { get; init; } = -5;
}

/// A figure with a voice of its own.
public interface ISpeaker
{
    string SpeakerId { get; }
}

/// Reads lines aloud, in an invented language.
public interface ISpeechService
{
    /// Reads a line aloud, at a place in the world or without one; lines without a speaker stay silent. A jingle that is playing ends
    /// first. `isTold` is for lines that the player must understand, also in a fight. Lines without a place always are.
    void Say(string speakerId, LocalizationId line, Transform? speaker, bool isTold = false);

    /// Plays a sound for which the music is lowered for so many seconds. A line that is being spoken may end first.
    void PlayJingle(string sound, float seconds);
}

public sealed class SpeechService(SpeechSettings settings, SoundShelf shelf) : ISpeechService, ITick
{
    private const string Group = "Voices";
    private const string MusicGroup = "MusicBehindSpeech";
    private const string EffectsGroup = "EffectsBehindSpeech";

    /// Decibels a second by which the music is lowered, and raised again.
    private const float DuckSpeed = 90;
    private const float ReturnSpeed = 9;

    /// Seconds before a line begins, in which the music is lowered.
    private const float SecondsOfMusicLoweredAhead = 0.12f;

    /// Seconds for which a jingle waits for the end of a line.
    private const float Courtesy = 4;

    /// Seconds for which the end of a jingle overlaps the next line.
    private const float Ringing = 1.2f;

    private readonly List<SoundSource> _mouths = [];

    /// The mouths whose last line was told to the player.
    private readonly HashSet<SoundSource> _tellers = [];
    private readonly KeyValuePair<string, string>[] _voices = [.. settings.Voices.OrderByDescending(voice => voice.Key.Length)];
    private double _jingleEnd;

    /// The number of the latest line without a place in the world. Only one of these is read at a time.
    private int _lines;

    public void Say(string speakerId, LocalizationId line, Transform? speaker, bool isTold = false)
    {
        if (Device.HasSound && (VoiceOf(speakerId) ?? VoiceOf(NameOf(line))) is { } voice)
            Speak(voice, Texts.Get(line.ToString()!), speaker, isTold).Forget();
    }

    public void PlayJingle(string sound, float seconds) => Ring(sound, seconds).Forget();

    public void Tick()
    {
        StepBack(
            MusicGroup,
            Clock.RealNow < _jingleEnd
                ? settings.JingleDuck
                : settings.MusicDuck * _mouths.Select(mouth => mouth.Nearness).DefaultIfEmpty().Max()
        );
        StepBack(EffectsGroup, IsToldSomething() ? settings.EffectsDuck : 0);
    }

    private bool IsToldSomething()
    {
        foreach (var mouth in _tellers)
            if (mouth.IsPlaying)
                return true;
        return false;
    }

    private static void StepBack(string group, float wanted)
    {
        var now = Mixer[group];
        if (now != wanted)
            Mixer[group] = float.MoveTowards(now, wanted, (wanted < now ? DuckSpeed : ReturnSpeed) * Clock.RealDelta);
    }

    private static string NameOf(LocalizationId line) => line.ToString() is { } term ? term[(term.LastIndexOf('/') + 1)..] : "";

    private async Task Ring(string sound, float seconds)
    {
        var latest = Clock.RealNow + Courtesy;
        while (Clock.RealNow < latest && _mouths.Exists(mouth => mouth is { IsPlaying: true, Depth: 0 }))
        {
            _jingleEnd = Clock.RealNow + seconds; // so that the next line waits for the jingle
            await Wait.Frame;
        }
        _jingleEnd = Clock.RealNow + seconds;
        GlobalAudioPlayer.PlaySFX(sound);
    }

    private string? VoiceOf(string name)
    {
        foreach (var (beginning, voice) in _voices)
            if (name.StartsWith(beginning, StringComparison.Ordinal))
                return voice;
        return null;
    }

    private async Task Speak(string voice, string line, Transform? speaker, bool isTold)
    {
        var isPlaceless = !speaker.IsAlive;
        var number = isPlaceless ? ++_lines : 0;
        var sound = await shelf.Speech(voice, line);
        do await Wait.Frame;
        while (Clock.RealNow < _jingleEnd - Ringing);
        if (sound is null || isPlaceless && number != _lines)
            return;
        if (isPlaceless)
            _mouths.Find(mouth => mouth.Depth == 0)?.Stop();
        var mouth = _mouths.Find(free => !free.IsPlaying);
        if (mouth is null)
        {
            var head = new SceneObject("Voice");
            head.KeepAcrossScenes();
            _mouths.Add(
                mouth = head.Add(
                    new SoundSource
                    {
                        Group = Group,
                        Distance = new(6, 55),
                        Spread = 40,
                    }
                )
            );
        }
        if (speaker.IsAlive)
            mouth.Transform.Position = speaker.Position;
        mouth.Depth = speaker.IsAlive ? 1 : 0;
        if (isTold || mouth.Depth == 0)
            _tellers.Add(mouth);
        else
            _tellers.Remove(mouth);
        mouth.Sound = sound;
        mouth.Play(after: SecondsOfMusicLoweredAhead);
    }
}
