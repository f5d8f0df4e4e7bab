namespace Korrin.World;

public enum SnapshotOverridePriority { DayTime = 10, Zone = 20, Scene = 30, Screen = 40 }

public interface ISnapshotDirector
{
    event Action? Changed;
    MixerSnapshotType Current { get; }
    IDisposable PushOverride(string ownerId, SnapshotOverridePriority priority, MixerSnapshotType snapshot);
    void RemoveOverride(string ownerId);
}

/// Chooses how the whole city sounds: open at day, softer at night, dull indoors.
public sealed class SnapshotDirector(IMusicManager musicManager, IGameAudioContext audioContext) : ISnapshotDirector, IInitialize, IDisposable
{
    private const string NightOverrideOwner = "Night";

    private readonly Dictionary<string, (SnapshotOverridePriority Priority, MixerSnapshotType Snapshot)> _overrides = [];

    public event Action? Changed;

    public MixerSnapshotType Current { get; private set; } = MixerSnapshotType.Outdoor;

    public void Initialize() => audioContext.Changed += FollowNight;
    public void Dispose() => audioContext.Changed -= FollowNight;

    public IDisposable PushOverride(string ownerId, SnapshotOverridePriority priority, MixerSnapshotType snapshot)
    {
        _overrides[ownerId] = (priority, snapshot);
        Refresh();
        return R3.Disposable.Create(() => RemoveOverride(ownerId));
    }

    public void RemoveOverride(string ownerId)
    {
        if (_overrides.Remove(ownerId)) Refresh();
    }

    private void FollowNight()
    {
        if (audioContext.CurrentTimeMode == TimeMode.Night) _overrides[NightOverrideOwner] = (SnapshotOverridePriority.DayTime, MixerSnapshotType.OutdoorNight);
        else _overrides.Remove(NightOverrideOwner);
        Refresh();
    }

    private void Refresh()
    {
        var wanted = _overrides.Count == 0 ? MixerSnapshotType.Outdoor : _overrides.Values.MaxBy(wish => wish.Priority).Snapshot;
        musicManager.SetMixerSnapshot(wanted);
        if (wanted == Current) return;
        Current = wanted;
        Changed?.Invoke();
    }
}
