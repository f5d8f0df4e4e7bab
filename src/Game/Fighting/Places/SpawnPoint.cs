namespace Korrin.Missions;

/// A named point of a scene at which units can appear.
public interface ISpawnPoint
{
    SpawnPointId Id { get; }
    Vector3 Position { get; }
    Quaternion Rotation { get; }
    Transform Transform { get; }
}

/// Registers itself with the manager.
public sealed class SpawnPoint : SceneComponent, ISpawnPoint
{
    public SpawnPointId Key { get; init; } = new();

    SpawnPointId ISpawnPoint.Id => Key;
    Vector3 ISpawnPoint.Position => this.IsAlive ? Transform.Position : Vector3.Zero;
    Quaternion ISpawnPoint.Rotation => this.IsAlive ? Transform.Rotation : Quaternion.Identity;

    public void Construct(ISpawnPointsStorage spawnPoints) => spawnPoints.Add(this);
}
