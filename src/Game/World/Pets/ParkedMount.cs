namespace Korrin.World;

/// A parked mount that the player can borrow. It is hidden while the player rides it.
public sealed class ParkedMount : SceneComponent
{
    private IPlayerProvider? _playerProvider;

    public required MountId MountId { get; init; }
    public required SceneObject Body { get; init; }

    public void Construct(IPlayerProvider playerProvider) => _playerProvider = playerProvider;

    protected override void OnLateFrame() => Body.IsActive = _playerProvider?.Unit?.State.Mount?.Id != MountId;
}
