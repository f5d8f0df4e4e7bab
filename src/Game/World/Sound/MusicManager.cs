namespace Korrin.World;

/// How loud the groups of sounds are in a situation. `assets/Mixer.json` sets the volumes.
public enum MixerSnapshotType
{
    Default,
    Cutscene,
    Outdoor,
    OutdoorNight,
    Indoor,

    /// For rooms in which the city is hardly heard, such as the halls below it.
    IndoorDeep,
}

public interface IMusicManager
{
    bool Enabled { get; set; }

    /// Mutes the music for a while, whatever the player's setting is.
    bool IsMuted { get; set; }

    /// The theme that is playing.
    string Theme { get; }

    /// From 0 to 1: how many layers of the music play.
    float Heat { set; }

    /// Plays a theme. The old one may continue for a while, unless this one breaks in.
    void SetAudio(MusicThemeId themeId, bool breaksIn = false);
    void SetMixerSnapshot(MixerSnapshotType mixerSnapshotType);

    /// Uses another snapshot whenever this one would be active.
    void AddMixerSnapshotReplacement(MixerSnapshotType mixerSnapshotType, MixerSnapshotType replacement);
    void RemoveMixerSnapshotReplacement(MixerSnapshotType replacement);
}

public sealed class MainThemesSettings : Asset
{
    public float SnapshotTransitionDuration { get; init; } = 1;

    /// Seconds that the player has to be inside or outside a zone before it counts.
    public float SnapshotReplacementDelay { get; init; } = 0.4f;
    public float ThemeVolume { get; init; } = 0.8f;

    /// Seconds of silence after a whole round of a theme, so that the city is heard. Themes without an entry go on.
    public IReadOnlyDictionary<string, float> Rests { get; init; } = new Dictionary<string, float>();
}

/// Plays the music, and handles the player's music setting and the mixer snapshot.
public sealed class MusicManager(MainThemesSettings settings, SoundShelf shelf) : IMusicManager, IInitialize, ITick
{
    private const string Group = "Music";
    private const float Silence = -80;

    private readonly BoolStorageData _enabled = new("Music", defaultValue: true);
    private readonly CoroutineContainer _snapshotTransition = new();
    private Jukebox _themes = null!;
    private readonly List<(MixerSnapshotType For, MixerSnapshotType Replacement)> _replacements = [];

    /// The requested snapshot, and the one that is used instead.
    private MixerSnapshotType _wanted;
    private MixerSnapshotType _snapshot;

    public bool Enabled
    {
        get => _enabled.Value;
        set
        {
            _enabled.Value = value;
            IsMuted = !value;
        }
    }

    public bool IsMuted
    {
        get;
        set
        {
            field = value;
            Mixer[Group] = value ? Silence : 0;
        }
    }

    public string Theme => _themes.Playing;
    public float Heat
    {
        set => _themes.Heat = value;
    }

    public void Initialize()
    {
        _themes = new(Group, settings.ThemeVolume, settings.Rests, shelf.Music);
        IsMuted = !Enabled;
    }

    public void Tick() => _themes.Update(Clock.RealDelta);

    public void SetAudio(MusicThemeId themeId, bool breaksIn = false) => _themes.Play(themeId!, breaksIn);

    public void SetMixerSnapshot(MixerSnapshotType mixerSnapshotType)
    {
        _wanted = mixerSnapshotType;
        Hear();
    }

    public void AddMixerSnapshotReplacement(MixerSnapshotType mixerSnapshotType, MixerSnapshotType replacement)
    {
        if (_replacements.Exists(entry => entry.For == mixerSnapshotType))
            return;
        _replacements.Add((mixerSnapshotType, replacement));
        Hear();
    }

    public void RemoveMixerSnapshotReplacement(MixerSnapshotType replacement)
    {
        if (_replacements.FindIndex(entry => entry.Replacement == replacement) is var index and >= 0)
            _replacements.RemoveAt(index);
        Hear();
    }

    private void Hear()
    {
        var next = _replacements.FindIndex(entry => entry.For == _wanted) is var index and >= 0
            ? _replacements[index].Replacement
            : _wanted;
        if (next == _snapshot)
            return;
        var from = _snapshot.ToString();
        var to = next.ToString();
        _snapshot = next;
        _snapshotTransition.Start(Blend());

        Routine Blend()
        {
            for (var time = 0f; time < settings.SnapshotTransitionDuration; time += Clock.RealDelta)
            {
                var share = time / settings.SnapshotTransitionDuration;
                Mixer.Blend(new SnapshotWeight(from, 1 - share), new SnapshotWeight(to, share));
                yield return Wait.Frame;
            }
            Mixer.Blend(new SnapshotWeight(to, 1));
        }
    }
}
