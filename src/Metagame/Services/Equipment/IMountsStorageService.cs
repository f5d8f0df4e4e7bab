/*
 * Keeps the obtained mounts in the saved game and announces new ones. TryObtain adds the mount,
 * asks for a save and then raises the event; a mount that is already there changes nothing and
 * gives false.
 */
namespace Korrin.Common.Metagame.Services;

/// The animals that the player can ride.
public interface IMountsStorageService
{
    event Action<MountId>? OnMountObtained;
    IReadOnlyList<MountId> ObtainedMounts { get; }
    bool TryObtain(MountId id);
    bool HasMount(MountId mountId);
}

public sealed class MountsStorageService(IGameStateStorage gameStateStorage) : IMountsStorageService
{
    public event Action<MountId>? OnMountObtained;

    public IReadOnlyList<MountId> ObtainedMounts => gameStateStorage.Get().Mounts.ObtainedMounts;

    public bool TryObtain(MountId id)
    {
        if (HasMount(id))
            return false;
        gameStateStorage.Get().Mounts.ObtainedMounts.Add(id);
        gameStateStorage.Save();
        // Raised after the add, so a handler that calls HasMount already gets true.
        OnMountObtained?.Invoke(id);
        return true;
    }

    public bool HasMount(MountId mountId) => ObtainedMounts.Contains(mountId);
}
