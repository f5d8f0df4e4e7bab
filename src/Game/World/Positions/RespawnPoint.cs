namespace Korrin.World;

/// Marks where a player comes back to who has fallen below everything. The day itself begins elsewhere: the mark counts from then on.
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
