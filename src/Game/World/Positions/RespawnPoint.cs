namespace Korrin.World;

/// Marks a place where the player comes back after falling below the world. It is registered only when a hero is active, so that a session
/// does not start there.
public sealed class RespawnPoint : SceneComponent
{
    private IPlayerRespawnPositionStorage _storage = null!;
    private IPlayerProvider _player = null!;
    private Vector3? _marked;

    public void Construct(IPlayerRespawnPositionStorage storage, IPlayerProvider player)
    {
        _storage = storage;
        _player = player;
    }

    protected override void OnFrame()
    {
        if (_marked is not null || _player.Unit is not { IsActive: true })
            return;
        _marked = Transform.Position;
        _storage.AddRespawn(Transform.Position, Transform.Rotation);
    }

    protected override void OnDisabled()
    {
        if (_marked is { } marked)
            _storage.RemoveRespawn(marked);
        _marked = null;
    }
}
