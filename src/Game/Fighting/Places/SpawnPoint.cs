namespace Korrin.Missions;

/// A named point of a scene at which somebody may appear.
public interface ISpawnPoint
{
    SpawnPointId Id { get; }
    Vector3 Position { get; }
    Quaternion Rotation { get; }
    Transform Transform { get; }
}

/// Makes itself known.
public sealed class SpawnPoint : SceneComponent, ISpawnPoint
{
    public SpawnPointId Key { get; init; } = new();

    SpawnPointId ISpawnPoint.Id => Key;
    Vector3 ISpawnPoint.Position => this.IsAlive ? Transform.Position : Vector3.Zero;
    Quaternion ISpawnPoint.Rotation => this.IsAlive ? Transform.Rotation : Quaternion.Identity;

    public void Construct(ISpawnPointsStorage spawnPoints) => spawnPoints.Add(this);
}
