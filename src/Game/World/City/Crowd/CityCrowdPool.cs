/*
 * Hands out crowd units by kind and takes them back for reuse. Retrieve searches the waiting ones
 * and calls Make only if none fits; Return appends, so the list runs from the longest wait to the
 * shortest. A unit must not be returned twice in a row, or two callers could get the same one.
 */
namespace Korrin.World;

public interface ICityCrowdPool
{
    CityCrowdUnit Retrieve(CityCrowdUnitConfiguration kind, Vector3 position);
    void Return(CityCrowdUnit person);
}

/// Keeps unused people of the crowd, each in their own clothes.
public sealed class CityCrowdPool(
    CityCrowdConfiguration configuration,
    IUnitFactory unitFactory,
    IPlayerProvider playerProvider,
    SmallTalk talk
) : ICityCrowdPool
{
    private const int MostWaiting = 40;
    private static readonly Vector3 Away = new(10010, 0, 0);

    private readonly List<CityCrowdUnit> _pooledUnits = [];

    public CityCrowdUnit Retrieve(CityCrowdUnitConfiguration kind, Vector3 position)
    {
        // Runs backwards, so that RemoveAt shifts only entries already checked.
        for (var i = _pooledUnits.Count - 1; i >= 0; i--)
        {
            var free = _pooledUnits[i];
            // A destroyed unit passes this test whatever its kind, so that the search also clears
            // it from the list.
            if (free.IsAlive && free.Kind != kind)
                continue;
            _pooledUnits.RemoveAt(i);
            if (!free.IsAlive)
                continue; // it was destroyed with its scene
            // Moved while still inactive, so that nobody becomes active at Away.
            free.Transform.Position = position;
            free.SceneObject.IsActive = true;
            return free;
        }
        return Make(kind, position);
    }

    public void Return(CityCrowdUnit person)
    {
        if (!person.IsAlive)
            return;
        // Who has waited longest is mostly from a district that the hero has left.
        if (_pooledUnits.Count == MostWaiting)
        {
            if (_pooledUnits[0].IsAlive)
                _pooledUnits[0].Unit.DestroyUnit();
            _pooledUnits.RemoveAt(0);
        }
        person.SceneObject.IsActive = false;
        person.Transform.Position = Away;
        _pooledUnits.Add(person);
    }

    private CityCrowdUnit Make(CityCrowdUnitConfiguration kind, Vector3 position)
    {
        // The merged values and the skin belong to this kind, so a unit can be reused only for the
        // same one.
        var own = configuration.Of(kind);
        var unit = unitFactory.SpawnNeutral(kind.Preset.Wearing(kind.Skin), position, Quaternion.Identity);
        var body = unit.Body.Transform;
        body.Add(
            new Walker
            {
                Areas = NpcNavmeshUtility.WalkableAreaMask,
                TurnSpeed = own.AngularSpeed,
                Radius = unit.Body.Radius,
            }
        );
        if (body.Find<InteractiveTarget>() is null)
            body.Add(new InteractiveTarget());
        return body.Add(new CityCrowdUnit(unit, kind, own, playerProvider, talk));
    }
}
