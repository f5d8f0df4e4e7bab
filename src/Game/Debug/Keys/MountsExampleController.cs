namespace Korrin.Cheats;

/// A key that gives the player a mount, and sits the hero on it or takes it away.
public sealed class MountsExampleController : CheatKeys
{
    private IPlayerProvider _playerProvider = null!;
    private IMountsStorageService _mounts = null!;

    public required string EquipMountAction { get; init; }
    public required MountId Mount { get; init; }

    public void Construct(IPlayerProvider playerProvider, IMountsStorageService mounts)
    {
        _playerProvider = playerProvider;
        _mounts = mounts;
    }

    protected override void OnPressed(string action)
    {
        if (action != EquipMountAction || _playerProvider.Unit is not { } player)
            return;
        _mounts.TryObtain(Mount);
        player.State.SetSelectedMount(player.State.HasSelectedMount ? null : Mount);
    }
}
