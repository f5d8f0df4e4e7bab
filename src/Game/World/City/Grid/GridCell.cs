namespace Korrin.World;

public enum GridCellState
{
    Disabled,
    Active,
}

/// A place where a unit may appear.
public interface ISpawnAreaSegment
{
    Vector3 SquareCenter { get; }

    /// True while no unit has appeared there.
    bool IsEnabled { get; }
}

/// A grid cell of the city: the places where units may appear, and the objects in it.
public sealed class GridCell(Rect rect)
{
    private readonly List<ISpawnAreaSegment> _spawnSegments = [];
    private readonly List<IDynamicObject> _dynamicObjects = [];

    public Rect Rect => rect;
    public IReadOnlyList<ISpawnAreaSegment> SpawnSegments => _spawnSegments;
    public int DynamicObjectsAmount => _dynamicObjects.Count;

    public GridCellState State
    {
        get;
        set
        {
            if (field == value)
                return;
            field = value;
            foreach (var thing in _dynamicObjects)
                thing.CellSetState(value);
        }
    }

    public void AddSpawnSegment(ISpawnAreaSegment segment) => _spawnSegments.Add(segment);

    public void RemoveSpawnSegment(ISpawnAreaSegment segment) => _spawnSegments.Remove(segment);

    public void AddDynamicObject(IDynamicObject dynamicObject) => _dynamicObjects.Add(dynamicObject);

    public void RemoveDynamicObject(IDynamicObject dynamicObject) => _dynamicObjects.Remove(dynamicObject);
}
