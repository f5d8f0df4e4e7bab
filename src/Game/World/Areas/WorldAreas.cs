namespace Korrin.World;

/// A named part of the city.
public interface IWorldArea
{
    WorldAreaId Id { get; }
    bool Contains(Vector3 position);
}

public abstract class AbstractWorldArea : SceneComponent, IWorldArea
{
    private WorldAreaStorage? _storage;

    public abstract WorldAreaId Id { get; init; }
    public abstract bool Contains(Vector3 position);

    public void Construct(WorldAreaStorage storage) => _storage = storage;

    protected override void OnCreated() => _storage?.Add(this);

    protected override void OnGone() => _storage?.Remove(this);
}

/// A fixed, upright box around the place where its object was created.
public sealed class BoxWorldArea : AbstractWorldArea
{
    private Bounds _bounds;

    public override required WorldAreaId Id { get; init; }
    public required Vector3 Size { get; init; }

    public override bool Contains(Vector3 position) => _bounds.Contains(position);

    protected override void OnCreated()
    {
        _bounds = new(Transform.Position - Size / 2, Transform.Position + Size / 2);
        base.OnCreated();
    }
}

/// Knows all areas. Where several overlap, the older one is returned.
public interface IWorldAreaStorage
{
    bool TryGetArea(Vector3 position, [System.Diagnostics.CodeAnalysis.NotNullWhen(true)] out IWorldArea? area);
    bool IsInsideArea(Vector3 position, WorldAreaId areaId);
    bool IsInsideArea(Vector3 position, IReadOnlyList<WorldAreaId> areaIdSet);
}

public sealed class WorldAreaStorage : IWorldAreaStorage
{
    private readonly List<IWorldArea> _worldAreas = [];

    public void Add(IWorldArea area) => _worldAreas.Add(area);

    public void Remove(IWorldArea area) => _worldAreas.Remove(area);

    public bool TryGetArea(Vector3 position, [System.Diagnostics.CodeAnalysis.NotNullWhen(true)] out IWorldArea? area)
    {
        foreach (var known in _worldAreas)
        {
            if (!known.Contains(position))
                continue;
            area = known;
            return true;
        }
        area = null;
        return false;
    }

    public bool IsInsideArea(Vector3 position, WorldAreaId areaId)
    {
        foreach (var area in _worldAreas)
            if (area.Id == areaId && area.Contains(position))
                return true;
        return false;
    }

    public bool IsInsideArea(Vector3 position, IReadOnlyList<WorldAreaId> areaIdSet)
    {
        foreach (var area in _worldAreas)
            if (areaIdSet.Contains(area.Id) && area.Contains(position))
                return true;
        return false;
    }
}
