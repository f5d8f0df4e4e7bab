namespace Korrin.World;

/// A mount that waits for whoever borrows it. It is not there while it carries the player.
public sealed class ParkedMount : SceneComponent
{
    private IPlayerProvider? _playerProvider;

    public required MountId MountId { get; init; }
    public required SceneObject Body { get; init; }

    public void Construct(IPlayerProvider playerProvider) => _playerProvider = playerProvider;

    protected override void OnLateFrame() => Body.IsActive = _playerProvider?.Unit?.State.Mount?.Id != MountId;
}
