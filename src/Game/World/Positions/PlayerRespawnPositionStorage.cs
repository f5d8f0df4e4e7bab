/*
 * Holds marked positions with their rotations in one list, at most one entry per position.
 * RespawnPoint adds and removes entries through the storage interface, and TryGetClosest searches
 * them through the provider interface.
 */
namespace Korrin.World;

public interface IPlayerRespawnPositionProvider
{
    /// False if no place was marked.
    bool TryGetClosest(Vector3 playerPosition, out Vector3 position, out Quaternion rotation);
}

public interface IPlayerRespawnPositionStorage
{
    void AddRespawn(Vector3 spawnPosition, Quaternion rotation);
    void RemoveRespawn(Vector3 spawnPosition);
}

/// Places where the player can come back, marked during the game. They are not saved.
public sealed class PlayerRespawnPositionStorage : IPlayerRespawnPositionStorage, IPlayerRespawnPositionProvider
{
    private readonly List<(Vector3 Position, Quaternion Rotation)> _spawnPoints = [];

    public bool HasSpawnPoint => _spawnPoints.Count > 0;

    public void AddRespawn(Vector3 spawnPosition, Quaternion rotation)
    {
        // A position that is marked again keeps its first rotation.
        if (!_spawnPoints.Exists(point => point.Position == spawnPosition))
            _spawnPoints.Add((spawnPosition, rotation));
    }

    public void RemoveRespawn(Vector3 spawnPosition) => _spawnPoints.RemoveAll(point => point.Position == spawnPosition);

    public bool TryGetClosest(Vector3 playerPosition, out Vector3 position, out Quaternion rotation)
    {
        // With an empty list the loop does nothing, so these defaults go out together with false.
        position = Vector3.Zero;
        rotation = Quaternion.Identity;
        var nearest = float.MaxValue;
        foreach (var point in _spawnPoints)
        {
            var distance = Vector3.DistanceSquared(point.Position, playerPosition);
            // Squared distances sort like real ones: 3 and 4 metres compare as 9 and 16. On a tie
            // the later entry wins.
            if (distance > nearest)
                continue;
            nearest = distance;
            (position, rotation) = point;
        }
        return HasSpawnPoint;
    }
}
