using System.Diagnostics.CodeAnalysis;

namespace Korrin.World;

public interface ICityCrowdService
{
    /// All people whom the hero can meet.
    IReadOnlyList<CityCrowdUnit> Units { get; }
    void Clear();

    /// Replaces a pedestrian of the scenery by a real unit.
    bool TrySpawn(ISpawnAreaSegment segment, [NotNullWhen(true)] out CityCrowdUnit? crowdUnit);
    void Remove(CityCrowdUnit unit);

    /// Keeps all people out of the area until the returned key is removed.
    string AddBlockSpawnAreas(Bounds area);
    bool TryRemoveBlockSpawnAreas(string key);
    bool IsBlocked(Vector3 position);

    /// Prevents the crowd's applause after a lost fight.
    void Hush();

    /// True for a while after a call of Hush.
    bool IsHushed { get; }
}

/// The people near the hero. In each frame a quarter of them is updated fully, and another quarter only lightly.
public sealed class CityCrowdService(ICityCrowdPool pool, INPCProvider npcProvider) : ICityCrowdService, ITick
{
    /// Seconds for which the applause is prevented. That is longer than a hero needs to leave the fight.
    private const float Memory = 12;

    private readonly List<CityCrowdUnit> _units = [];
    private readonly Dictionary<string, Bounds> _blockSpawnAreas = [];
    private double _hushedUntil;

    public IReadOnlyList<CityCrowdUnit> Units => _units;
    public bool IsHushed => Clock.Now < _hushedUntil;

    public void Hush() => _hushedUntil = Clock.Now + Memory;

    public void Tick()
    {
        if (Clock.Delta == 0)
            return;
        for (var i = 0; i < _units.Count; i++)
        {
            if (((Clock.Frame ^ i) & 1) != 0)
                continue;
            if (((Clock.Frame ^ i) & 2) == 0)
            {
                _units[i].IsHushed = IsHushed;
                _units[i].OnUpdate();
            }
            else
                _units[i].OnLightUpdate();
        }
    }

    public bool TrySpawn(ISpawnAreaSegment segment, [NotNullWhen(true)] out CityCrowdUnit? crowdUnit)
    {
        crowdUnit = null;
        if (segment is not Pedestrian { Kind: { } kind } pedestrian || IsBlocked(segment.SquareCenter))
            return false;
        crowdUnit = pool.Retrieve(kind, segment.SquareCenter);
        crowdUnit.Initialize(pedestrian);
        _units.Add(crowdUnit);
        npcProvider.Add(crowdUnit.Unit);
        return true;
    }

    public void Remove(CityCrowdUnit unit)
    {
        if (!_units.Remove(unit))
            return;
        npcProvider.Remove(unit.Unit);
        unit.Reset();
        pool.Return(unit);
    }

    public void Clear()
    {
        for (var i = _units.Count - 1; i >= 0; i--)
            Remove(_units[i]);
    }

    public string AddBlockSpawnAreas(Bounds area)
    {
        var key = Guid.NewGuid().ToString();
        _blockSpawnAreas.Add(key, area);
        return key;
    }

    public bool TryRemoveBlockSpawnAreas(string key) => _blockSpawnAreas.Remove(key);

    public bool IsBlocked(Vector3 position)
    {
        foreach (var area in _blockSpawnAreas.Values)
            if (area.Contains(position))
                return true;
        return false;
    }
}
