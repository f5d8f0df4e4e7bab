/*
 * Keeps the spawn points of a scene in one dictionary by id. Each SpawnPoint adds itself through
 * the storage interface when it is constructed, and lookups read the same dictionary, so a point
 * can be found only after that and until Clear.
 */
namespace Korrin.Missions;

public interface ISpawnPointsStorage
{
    /// Throws when the name is taken.
    void Add(ISpawnPoint point);
    void Clear();
}

public interface ISpawnPointsProvider
{
    ISpawnPoint Get(SpawnPointId id);

    /// The points with these names within so many metres; empty when the scene has none.
    List<ISpawnPoint> FindNear(IReadOnlyList<SpawnPointId> ids, Vector3 position, float distance);
}

public sealed class SpawnPointsManager : ISpawnPointsStorage, ISpawnPointsProvider
{
    private readonly Dictionary<SpawnPointId, ISpawnPoint> _points = [];

    public void Add(ISpawnPoint point) => _points.Add(point.Id, point);

    public void Clear() => _points.Clear();

    public ISpawnPoint Get(SpawnPointId id) =>
        _points.GetValueOrDefault(id) ?? throw new InvalidOperationException($"Spawn point with id {id} is not found.");

    /// <summary>
    /// Ids without a point yield null, which OfType drops. The result keeps the order of the ids,
    /// not of distance, and a point at exactly the given distance is left out.
    /// </summary>
    public List<ISpawnPoint> FindNear(IReadOnlyList<SpawnPointId> ids, Vector3 position, float distance) =>
        [
            .. ids.Select(id => _points.GetValueOrDefault(id))
                .OfType<ISpawnPoint>()
                .Where(point => Vector3.Distance(point.Position, position) < distance),
        ];

    /// <summary>
    /// Throws when no point fits the predicate.
    /// </summary>
    public ISpawnPoint GetRandom(Predicate<ISpawnPoint> predicate)
    {
        var fitting = _points.Values.Where(point => predicate(point)).ToList();
        return fitting.Count > 0
            ? RandomUtility.GetRandom(fitting)
            : throw new InvalidOperationException("No valid elements found for random selection. This should never happen.");
    }
}
