namespace Korrin.World;

/// One effect, which may sound several times at once.
public interface ISoundController
{
    string SoundKey { get; }
    void InitializeSettings(SoundSettings settings);
    void Play(Vector3 position);
    void Stop();

    /// Changes the pitch of what plays now.
    void SetPitch(float pitch);
    void SetLoop(bool isLoop);
}

public sealed class SoundController(Transform parent, SoundShelf shelf) : ISoundController
{
    private const int MaxSourcesCount = 8;
    private const int LongestQueue = 24;

    /// Copies of a sound that begin within `AtOnce` seconds sound like one louder copy: more than these are left out.
    private const int MostAtOnce = 2;
    private const double AtOnce = 0.04;

    private readonly List<SoundSource> _sources = [];
    private readonly Queue<(Vector3? Position, float Pitch)> _waiting = [];
    private double _lastTime = double.MinValue;
    private double _crowdTime = double.MinValue;
    private int _crowd;
    private SoundSettings _settings = new();

    public string SoundKey => _settings.Key;

    public void InitializeSettings(SoundSettings settings) => _settings = settings;

    public void Play(Vector3 position) => Play(position, _settings.Is3D, 1);

    public void Play(Vector3? position, float pitch)
    {
        if (_settings.Gap <= 0)
            Begin(position, pitch);
        else if (_waiting.Count < LongestQueue)
            _waiting.Enqueue((position, pitch));
    }

    /// Call it in every frame. For a sound with a `Gap`, it begins the next waiting copy when that time has passed since the last one.
    public void Update()
    {
        if (_waiting.Count == 0 || Clock.RealNow < _lastTime + _settings.Gap)
            return;
        _lastTime = Clock.RealNow;
        var (position, pitch) = _waiting.Dequeue();
        Begin(position, pitch);
    }

    public void Stop()
    {
        _waiting.Clear();
        foreach (var source in _sources)
            source.Stop();
    }

    public void SetPitch(float pitch)
    {
        foreach (var source in _sources)
            source.Pitch = pitch;
    }

    public void SetLoop(bool isLoop)
    {
        foreach (var source in _sources)
            source.Loops = isLoop;
    }

    private void Begin(Vector3? position, float pitch) => Play(position ?? Vector3.Zero, _settings.Is3D && position is not null, pitch);

    /// The pitch has its own random numbers, so that a game without sound plays out the same.
    private void Play(Vector3 position, bool isInWorld, float pitch)
    {
        if (Clock.RealNow > _crowdTime + AtOnce)
        {
            _crowdTime = Clock.RealNow;
            _crowd = 0;
        }
        if (++_crowd > MostAtOnce)
            return;
        var clip = _settings.Clips.Count == 0 ? _settings.Key : _settings.Clips[Random.Shared.Next(_settings.Clips.Count)];
        if (shelf.Effect(clip, Clock.RealNow) is not { } sound || GetFreeSource() is not { } source)
            return;
        // The list is ordered by when each source last began to play.
        _sources.Remove(source);
        _sources.Add(source);
        source.Transform.Position = position;
        source.Sound = sound;
        source.Pitch = shelf.PitchOf(
            clip,
            pitch * float.Lerp(_settings.PitchRange.Min, _settings.PitchRange.Max, Random.Shared.NextSingle())
        );
        source.Volume = _settings.Volume;
        source.Depth = isInWorld ? 1 : 0;
        source.Play();
    }

    /// A free source; when all are busy, the one that began first.
    private SoundSource? GetFreeSource()
    {
        if (_sources.Find(source => !source.IsPlaying) is { } free)
            return free;
        if (_sources.Count >= MaxSourcesCount)
            return _sources[0];
        if (_settings.BlockDuplicates && _sources.Count > 0)
            return null;
        _sources.Add(
            new SceneObject(_settings.Key, parent).Add(
                new SoundSource
                {
                    Group = _settings.AudioMixerGroup,
                    Distance = new(_settings.MinDistance, _settings.MaxDistance),
                    Doppler = _settings.DopplerLevel,
                    Spread = _settings.Spread,
                }
            )
        );
        return _sources[^1];
    }
}
