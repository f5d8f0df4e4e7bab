namespace Korrin.World;

/// Holds something as long as the player is inside the trigger on its object.
public abstract class AbstractSoundZone : SceneComponent
{
    private IDisposable? _overrideDisposable;
    private int _zoneCount;

    /// None: the object's name.
    public string OwnerId { get; init; } = "";

    protected string Owner => OwnerId.Length > 0 ? OwnerId : SceneObject.Name;

    protected abstract IDisposable Push();

    protected override void OnCreated()
    {
        var zone = Get<Collider>();
        zone.Entered += other =>
        {
            if (!other.Find<IUnit>().IsPlayer() || _zoneCount++ > 0)
                return;
            _overrideDisposable?.Dispose();
            _overrideDisposable = Push();
        };
        zone.Exited += other =>
        {
            if (!other.Find<IUnit>().IsPlayer())
                return;
            _zoneCount = Math.Max(0, _zoneCount - 1);
            if (_zoneCount == 0)
                Leave();
        };
    }

    protected override void OnGone() => Leave();

    private void Leave()
    {
        _overrideDisposable?.Dispose();
        _overrideDisposable = null;
    }
}

/// Other music in there.
public sealed class MusicRoutingZone : AbstractSoundZone
{
    private IMusicDirector _musicDirector = null!;

    public MusicOverridePriority Priority { get; init; } = MusicOverridePriority.WorldArea;
    public required MusicProfileConfig Profile { get; init; }

    public void Construct(IMusicDirector musicDirector) => _musicDirector = musicDirector;

    protected override IDisposable Push() => _musicDirector.PushOverride(Owner, Priority, Profile);
}

/// Everything sounds as in a room, or deep below.
public sealed class SnapshotZoneTrigger : AbstractSoundZone
{
    private ISnapshotDirector _snapshotDirector = null!;

    public MixerSnapshotType Snapshot { get; init; } = MixerSnapshotType.Indoor;

    public void Construct(ISnapshotDirector snapshotDirector) => _snapshotDirector = snapshotDirector;

    protected override IDisposable Push() => _snapshotDirector.PushOverride(Owner, Snapshot);
}
