/*
 * Plays effects by name through one `SoundController` for each key, kept in `_sounds`.
 * `Initialize` has to run before anything is played: it makes the scene object that the
 * controllers get, makes a controller for each listed sound and then offers `Play` to
 * `GlobalAudioPlayer`. Playing goes through `Find`, which makes a controller on the spot for a key
 * that is not listed. Switching off only lowers the mixer group, so muted sounds are still
 * started.
 */
namespace Korrin.World;

/// Sounds or music, which the player can switch on and off.
public interface IAudioManager
{
    bool Enabled { get; set; }
    void Mute();
    void UnMute();
}

public interface ISoundsManager : IAudioManager
{
    void Play(string sound);
    void Play(string sound, Vector3 position);
    void StopAll();
    ISoundController GetSoundController(SoundId soundId);
}

/// Plays effects by their names.
public sealed class SoundsManager(SoundsDatabase database, SoundShelf shelf, ISignalObservable signalObservable)
    : ISoundsManager,
        IInitialize,
        ITick,
        IDisposable
{
    private const string Group = "Sounds";
    private const float Silence = -80;

    private readonly BoolStorageData _enabled = new("Sounds", defaultValue: true);
    private readonly Dictionary<string, SoundController> _sounds = [];

    /// Sounds with copies that wait for their gap.
    private readonly List<SoundController> _queues = [];
    /// <summary>
    /// Set by `Initialize` and handed to each controller as it is made, so no controller may be
    /// made earlier.
    /// </summary>
    private Transform _sources = null!;

    public bool Enabled
    {
        get => _enabled.Value;
        set
        {
            _enabled.Value = value;
            Apply();
        }
    }

    public void Initialize()
    {
        var sources = new SceneObject("Sounds");
        sources.KeepAcrossScenes();
        _sources = sources.Transform;
        foreach (var settings in database.Sounds)
            Make(settings);
        GlobalAudioPlayer.Player = Play;
        signalObservable.Subscribe<LeaveSceneSignal>(StopAll);
        Apply();
        if (Device.HasSound)
            shelf.BakeEffects().Forget();
    }

    public void Dispose()
    {
        signalObservable.Unsubscribe<LeaveSceneSignal>(StopAll);
        // Delegates are equal when target and method are equal, so a player that somebody else has
        // set in the meantime stays.
        if (GlobalAudioPlayer.Player == Play)
            GlobalAudioPlayer.Player = null;
    }

    public void Tick()
    {
        foreach (var queue in _queues)
            queue.Update();
    }

    public void Mute() => Mixer[Group] = Silence;

    public void UnMute() => Mixer[Group] = 0;

    public void Play(string sound) => Play(sound, null, 1);

    public void Play(string sound, Vector3 position) => Play(sound, position, 1);

    public ISoundController GetSoundController(SoundId soundId) => Find(soundId.ToString()!);

    public void StopAll()
    {
        foreach (var sound in _sounds.Values)
            sound.Stop();
    }

    private void Play(string sound, Vector3? position, float pitch) => Find(sound).Play(position, pitch);

    /// <summary>
    /// An unlisted key gets default settings, and its controller is kept for the next call. The
    /// default `Gap` of 0 keeps it out of `_queues`, so `Tick` does not update it.
    /// </summary>
    private SoundController Find(string key) => _sounds.TryGetValue(key, out var known) ? known : Make(new() { Key = key });

    private SoundController Make(SoundSettings settings)
    {
        var controller = _sounds[settings.Key] = new(_sources, shelf);
        controller.InitializeSettings(settings);
        if (settings.Gap > 0)
            _queues.Add(controller);
        return controller;
    }

    private void Apply()
    {
        if (Enabled)
            UnMute();
        else
            Mute();
    }
}
