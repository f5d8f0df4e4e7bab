namespace Korrin.World;

/// Higher priorities win. Any number between these is allowed.
public enum SnapshotOverridePriority
{
    DayTime = 10,
    Zone = 20,
    Scene = 30,
    Screen = 40,
}

/// The mixer snapshot for a scene, an area or a window. Without a priority it has the usual one of its kind.
public sealed record SnapshotOverrideConfig
{
    public MixerSnapshotType Snapshot { get; init; }
    public SnapshotOverridePriority? Priority { get; init; }
}

public sealed class SnapshotDirectorSettings : Asset
{
    /// If false, all overrides are ignored and the snapshot does not change.
    public bool Enabled { get; init; } = true;

    /// The snapshot of the city when there is no override.
    public MixerSnapshotType DefaultSnapshot { get; init; } = MixerSnapshotType.Outdoor;
    public MixerSnapshotType NightOutdoorSnapshot { get; init; } = MixerSnapshotType.OutdoorNight;

    /// Priorities for overrides that have none. A snapshot that is not listed has the priority of a zone.
    public IReadOnlyDictionary<MixerSnapshotType, SnapshotOverridePriority> SnapshotPriorities { get; init; } =
        new Dictionary<MixerSnapshotType, SnapshotOverridePriority>
        {
            [MixerSnapshotType.OutdoorNight] = SnapshotOverridePriority.DayTime,
            [MixerSnapshotType.Indoor] = SnapshotOverridePriority.Zone,
            [MixerSnapshotType.IndoorDeep] = SnapshotOverridePriority.Scene,
        };
    public IReadOnlyDictionary<string, SnapshotOverrideConfig> SceneOverrides { get; init; } =
        new Dictionary<string, SnapshotOverrideConfig>();
    public IReadOnlyDictionary<string, SnapshotOverrideConfig> WorldAreaOverrides { get; init; } =
        new Dictionary<string, SnapshotOverrideConfig>();

    /// Snapshots by the open window, which is named after its mediator: `HeroesScreenViewMediator`.
    public IReadOnlyDictionary<string, SnapshotOverrideConfig> ScreenOverrides { get; init; } =
        new Dictionary<string, SnapshotOverrideConfig>();

    public SnapshotOverridePriority GetPriority(MixerSnapshotType snapshot) =>
        SnapshotPriorities.GetValueOrDefault(snapshot, SnapshotOverridePriority.Zone);
}

public interface ISnapshotDirector
{
    event Action? Changed;
    MixerSnapshotType Current { get; }

    /// Overrides the snapshot until the returned object is disposed. Each owner has one override.
    IDisposable PushOverride(string ownerId, MixerSnapshotType snapshot);
    IDisposable PushOverride(string ownerId, SnapshotOverridePriority priority, MixerSnapshotType snapshot);
    void RemoveOverride(string ownerId);
}

/// Chooses the snapshot for all sounds: clear by day, softer at night, and muffled indoors.
public sealed class SnapshotDirector(SnapshotDirectorSettings settings, IMusicManager musicManager, IGameAudioContext audioContext)
    : ISnapshotDirector,
        IInitialize,
        IDisposable
{
    private const string NightOverrideOwner = "Night";
    private const string SceneOverrideOwner = "Scene";
    private const string WorldAreaOverrideOwner = "WorldArea";
    private const string ScreenOverrideOwner = "Screen";

    private readonly Overrides<SnapshotOverridePriority, MixerSnapshotType> _overrides = new();

    public event Action? Changed;

    public MixerSnapshotType Current { get; private set; } = settings.DefaultSnapshot;

    public void Initialize()
    {
        if (settings.Enabled)
            audioContext.Changed += Follow;
    }

    public void Dispose() => audioContext.Changed -= Follow;

    public IDisposable PushOverride(string ownerId, MixerSnapshotType snapshot) =>
        PushOverride(ownerId, settings.GetPriority(snapshot), snapshot);

    public IDisposable PushOverride(string ownerId, SnapshotOverridePriority priority, MixerSnapshotType snapshot)
    {
        if (!settings.Enabled)
            return R3.Disposable.Empty;
        var remove = _overrides.Set(ownerId, priority, snapshot);
        Refresh();
        return R3.Disposable.Create(() =>
        {
            if (remove())
                Refresh();
        });
    }

    public void RemoveOverride(string ownerId)
    {
        if (_overrides.Remove(ownerId))
            Refresh();
    }

    private void Follow()
    {
        Set(
            NightOverrideOwner,
            SnapshotOverridePriority.DayTime,
            audioContext.CurrentTimeMode == TimeMode.Night ? settings.NightOutdoorSnapshot : null
        );
        Set(SceneOverrideOwner, SnapshotOverridePriority.Scene, settings.SceneOverrides, audioContext.CurrentSceneId?.ToString());
        Set(
            WorldAreaOverrideOwner,
            SnapshotOverridePriority.Zone,
            settings.WorldAreaOverrides,
            audioContext.CurrentWorldAreaId?.ToString()
        );
        Set(ScreenOverrideOwner, SnapshotOverridePriority.Screen, settings.ScreenOverrides, audioContext.CurrentScreenName);
        Refresh();
    }

    private void Set(
        string ownerId,
        SnapshotOverridePriority usual,
        IReadOnlyDictionary<string, SnapshotOverrideConfig> overrides,
        string? name
    )
    {
        var wish = overrides.GetValueOrDefault(name ?? "");
        Set(ownerId, wish?.Priority ?? usual, wish?.Snapshot);
    }

    private void Set(string ownerId, SnapshotOverridePriority priority, MixerSnapshotType? snapshot)
    {
        if (snapshot is { } wanted)
            _overrides.Set(ownerId, priority, wanted);
        else
            _overrides.Remove(ownerId);
    }

    /// Uses the override with the highest priority; if several are equal, the first one.
    private void Refresh()
    {
        var wanted = _overrides.Values.Append(settings.DefaultSnapshot).First();
        musicManager.SetMixerSnapshot(wanted);
        if (wanted == Current)
            return;
        Current = wanted;
        Changed?.Invoke();
    }
}
