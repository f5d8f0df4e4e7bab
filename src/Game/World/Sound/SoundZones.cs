namespace Korrin.World;

/// Is active while the player is inside the trigger on its object.
public abstract class AbstractSoundZone : SceneComponent
{
    private IPlayerProvider _playerProvider = null!;
    private PlayerPresence? _presence;
    private IDisposable? _held;
    private double _lastRest;

    /// The owner of the override; if it is empty, the object's name.
    public string OwnerId { get; init; } = "";

    protected string Owner => OwnerId.Length > 0 ? OwnerId : SceneObject.Name;

    public void Construct(IPlayerProvider playerProvider) => _playerProvider = playerProvider;

    /// Real seconds after which it counts that the player has come or gone.
    protected virtual double Patience => 0;

    protected abstract IDisposable Push();

    protected override void OnCreated()
    {
        _presence = new(Get<Collider>(), _playerProvider);
    }

    protected override void OnFrame()
    {
        if (_presence!.IsInside == _held is not null)
            _lastRest = Clock.RealNow;
        else if (Clock.RealNow - _lastRest >= Patience)
        {
            if (_presence.IsInside)
                _held = Push();
            else
                Leave();
        }
    }

    protected override void OnDisabled()
    {
        _presence?.Close();
        Leave();
    }

    protected override void OnGone()
    {
        _presence?.Forget();
        Leave();
    }

    private void Leave()
    {
        _held?.Dispose();
        _held = null;
    }
}

/// Changes the music inside the zone, but not for whoever runs to and fro across its border.
public sealed class MusicRoutingZone : AbstractSoundZone
{
    private IMusicDirector _musicDirector = null!;

    public MusicOverridePriority Priority { get; init; } = MusicOverridePriority.WorldArea;
    public required MusicProfileConfig Profile { get; init; }
    protected override double Patience => GameAudioContext.Arrival;

    public void Construct(IMusicDirector musicDirector) => _musicDirector = musicDirector;

    protected override IDisposable Push() => _musicDirector.PushOverride(Owner, Priority, Profile);
}

/// Changes the mixer snapshot inside the zone, for example for a room.
public sealed class SnapshotZoneTrigger : AbstractSoundZone
{
    private ISnapshotDirector _snapshotDirector = null!;

    public MixerSnapshotType Snapshot { get; init; } = MixerSnapshotType.Indoor;

    public void Construct(ISnapshotDirector snapshotDirector) => _snapshotDirector = snapshotDirector;

    protected override IDisposable Push() => _snapshotDirector.PushOverride(Owner, Snapshot);
}

/// Replaces one mixer snapshot with another inside the zone. Other snapshots, such as those for night, scenes and windows, stay.
public sealed class AudioMixerSnapshotVolume : AbstractSoundZone
{
    private IAudioMixerSnapshotReplacer _audioMixerSnapshotReplacer = null!;

    public MixerSnapshotType SnapshotType { get; init; } = MixerSnapshotType.Outdoor;
    public MixerSnapshotType Replacement { get; init; } = MixerSnapshotType.Indoor;

    public void Construct(IAudioMixerSnapshotReplacer audioMixerSnapshotReplacer) =>
        _audioMixerSnapshotReplacer = audioMixerSnapshotReplacer;

    protected override IDisposable Push()
    {
        _audioMixerSnapshotReplacer.AddSnapshotReplacementWithDelay(SnapshotType, Replacement);
        return R3.Disposable.Create(() => _audioMixerSnapshotReplacer.RemoveSnapshotReplacementWithDelay(Replacement));
    }
}
