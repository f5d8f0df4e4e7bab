namespace Korrin.Missions;

/// Lets a camera of the cutscene look at a unit.
public sealed record VirtualCameraLookAtRebinder : ICutsceneRebinder
{
    public ICutsceneUnitProvider UnitProvider { get; init; } = new CutscenePlayerUnitProvider();
    public required VirtualCamera TargetVirtualCamera { get; init; }
    public HumanBone CameraLookAtBone { get; init; } = HumanBone.Head;
    public bool CameraFollowRoot { get; init; }

    public void Prepare(Container container) => UnitProvider.Prepare(container);

    public void Rebind(TimelinePlayer director)
    {
        // Without a unit the camera keeps the targets it already has.
        if (UnitProvider.Unit is not { } unit)
            return;
        TargetVirtualCamera.LookAt = unit.Animator.Bones.GetBone(CameraLookAtBone);
        if (CameraFollowRoot)
            TargetVirtualCamera.Follow = unit.Body.Transform;
    }

    public void Complete() { }
}

/// Lowers the sounds of the city while characters speak, and can play its own music.
public sealed record MusicRebinder : ICutsceneRebinder
{
    private const string Owner = "Cutscene";

    private ISnapshotDirector? _snapshotDirector;
    private IMusicDirector? _musicDirector;
    /// <summary>
    /// Handles of the overrides pushed by Rebind; disposing them in Complete ends the overrides.
    /// Both are null before Rebind, and _theme stays null without a Profile, hence the null checks
    /// there.
    /// </summary>
    private IDisposable? _quiet;
    private IDisposable? _theme;

    /// The music; null keeps the present one.
    public CustomMusicProfileId? Profile { get; init; }

    public void Prepare(Container container)
    {
        _snapshotDirector = container.Get<ISnapshotDirector>();
        _musicDirector = container.Get<IMusicDirector>();
    }

    public void Rebind(TimelinePlayer director)
    {
        _quiet = _snapshotDirector!.PushOverride(Owner, SnapshotOverridePriority.Screen, MixerSnapshotType.Cutscene);
        if (Profile is not null)
            _theme = _musicDirector!.PushOverride(Profile, MusicOverridePriority.Cutscene);
    }

    public void Complete()
    {
        _quiet?.Dispose();
        _theme?.Dispose();
    }
}

/// Replaces a stand-in by the barrier in front of a district.
public sealed record DistrictLockerRebinder : ICutsceneRebinder
{
    private IDistrictLockersStorage? _lockers;

    public required DistrictId DistrictId { get; init; }
    public required SceneObject Locker { get; init; }

    public void Prepare(Container container)
    {
        _lockers = container.Get<IDistrictLockersStorage>();
        Locker.IsActive = false;
    }

    public void Rebind(TimelinePlayer director)
    {
        if (_lockers!.TryGet(DistrictId, out var locker))
            CutsceneRebindUtility.Rebind(director, Locker, (locker as SceneComponent)?.SceneObject);
    }

    public void Complete() => Locker.IsActive = true;
}
