/*
 * Keeps two things in step: which districts are open, and which one the player is in. At the start
 * of the gameplay loop each district's volume and locker are switched by its unlock state. Enabled
 * volumes then report the player through IDistrictIdUpdater, and a change of district is stored
 * and passed on as a signal.
 */
namespace Korrin.World;

public interface IDistrictManager
{
    /// Unlocks and locks districts by the player's progress.
    void SetupDistricts();
}

public interface IDistrictIdProvider
{
    DistrictId PlayerCurrentDistrictId { get; }

    /// Returns the first district if the place is not in an unlocked one.
    DistrictId GetUnlockedDistrictId(Vector3 position);
    DistrictId GetDistrictId(Vector3 position);
}

public interface IDistrictIdUpdater
{
    void SetPlayerCurrentDistrictId(DistrictId districtId);
}

/// Knows the player's present district, and which ones are unlocked.
public sealed class DistrictManager(
    IDistrictVolumesStorage districtVolumesStorage,
    IDistrictLockersStorage districtLockersStorage,
    IDistrictProvider districtProvider,
    ISignalObserver signalObserver,
    ISignalObservable signalObservable
) : IDistrictManager, IDistrictIdProvider, IDistrictIdUpdater, IInitialize, IDisposable
{
    private DistrictId? _playerCurrentDistrictId;
    private DistrictId? _default;

    public DistrictId PlayerCurrentDistrictId => _playerCurrentDistrictId ?? Default;

    /// <summary>
    /// Read from the provider on first use and then kept. The list of districts must not be empty,
    /// because its first entry is the fallback for all lookups here.
    /// </summary>
    private DistrictId Default => _default ??= districtProvider.GetAllDistricts()[0].DistrictId;

    public void Initialize()
    {
        signalObservable.Subscribe<GameplayLoopStartedSignal>(SetupDistricts);
        signalObservable.Subscribe<DisableDistrictLockerSignal>(Open);
    }

    public void Dispose()
    {
        signalObservable.Unsubscribe<GameplayLoopStartedSignal>(SetupDistricts);
        signalObservable.Unsubscribe<DisableDistrictLockerSignal>(Open);
    }

    public DistrictId GetDistrictId(Vector3 position) => districtVolumesStorage.FindByPosition(position)?.DistrictId ?? Default;

    /// <summary>
    /// Volumes are found by position even while disabled, so the provider has to be asked whether
    /// the district is unlocked.
    /// </summary>
    public DistrictId GetUnlockedDistrictId(Vector3 position) =>
        districtVolumesStorage.FindByPosition(position) is { } volume && districtProvider.GetDistrict(volume.DistrictId).IsUnlocked
            ? volume.DistrictId
            : Default;

    public void SetPlayerCurrentDistrictId(DistrictId districtId)
    {
        // Until the first report this is the default district, so a first report of that same
        // district raises no signal.
        var before = PlayerCurrentDistrictId;
        if (districtId.NotEmpty(nameof(districtId)) == before)
            return;
        // Stored before the signal, so that a listener who reads PlayerCurrentDistrictId already
        // gets the new district.
        _playerCurrentDistrictId = districtId;
        signalObserver.Fire(new PlayerDistrictChangedSignal(districtId, before));
    }

    public void SetupDistricts()
    {
        foreach (var district in districtProvider.GetAllDistricts())
        {
            // A district may lack a volume or a locker; the missing one stays null and is skipped
            // below.
            districtVolumesStorage.TryGet(district.DistrictId, out var volume);
            districtLockersStorage.TryGet(district.DistrictId, out var locker);
            if (district.IsUnlocked)
            {
                volume?.Enable();
                locker?.Disable();
            }
            else
            {
                volume?.Disable();
                locker?.Enable();
            }
        }
    }

    /// <summary>
    /// Removes only the barrier. The volume keeps its state until SetupDistricts runs again.
    /// </summary>
    private void Open(DisableDistrictLockerSignal signal)
    {
        if (districtLockersStorage.TryGet(signal.DistrictId, out var locker))
            locker.Disable();
    }
}
