namespace Korrin.Units.CoreUnit;

/// Updates the movement of all units in one loop. In each frame only half of the enemies get a full update, the others only continue their
/// movement.
public sealed class UnitsMovementManager(IUnitFactory factory) : ITick, ILateTick, IDisposable, INeedInitialize
{
    private readonly List<IUnit> _enemies = [];
    private readonly List<IUnit> _companions = [];
    private IUnit? _player;

    public void Initialize() => factory.OnSpawnUnit += UnitSpawned;

    public void Dispose() => factory.OnSpawnUnit -= UnitSpawned;

    public void Tick()
    {
        if (Clock.Delta == 0)
            return;
        if (_player is { IsExist: true })
            _player.Movement.OnUpdate();
        Update(_companions, hasLightUpdate: false);
        Update(_enemies, hasLightUpdate: true);
    }

    public void LateTick()
    {
        if (Clock.Delta == 0)
            return;
        if (_player is { IsExist: true })
            _player.Movement.OnLateUpdate();
        LateUpdate(_companions);
        LateUpdate(_enemies);
    }

    private static void Update(List<IUnit> units, bool hasLightUpdate)
    {
        for (var i = units.Count - 1; i >= 0; i--)
        {
            // One unit's move may destroy others at once.
            if (i >= units.Count)
                continue;
            if (DropIfGone(units, i))
                return;
            var updates = units[i].Stride.Updates;
            if (updates == 0)
                continue;
            if (updates > 1)
                GoAhead(units[i].Movement, updates);
            else if (hasLightUpdate && (Clock.Frame & 1) != (i & 1))
                units[i].Movement.OnLightUpdate();
            else
                units[i].Movement.OnUpdate();
        }
    }

    /// Splits a stride into a full and a light update.
    private static void GoAhead(IUnitMovement movement, int updates)
    {
        using var half = Clock.Stretch(updates / 2);
        movement.OnUpdate();
        movement.OnLightUpdate();
    }

    private static void LateUpdate(List<IUnit> units)
    {
        for (var i = units.Count - 1; i >= 0; i--)
        {
            // One unit's move may destroy others at once.
            if (i >= units.Count)
                continue;
            if (DropIfGone(units, i))
                return;
            if (units[i].Stride.Updates > 0)
                units[i].Movement.OnLateUpdate();
        }
    }

    /// Removes a unit that no longer exists. The rest of the list is updated in the next frame.
    private static bool DropIfGone(List<IUnit> units, int index)
    {
        if (units[index].IsExist)
            return false;
        DropGone(units);
        return true;
    }

    private static void DropGone(List<IUnit> units)
    {
        for (var i = units.Count - 1; i >= 0; i--)
        {
            if (units[i] is { IsExist: true, Body.IsExist: true })
                continue;
            units[i] = units[^1];
            units.RemoveAt(units.Count - 1);
        }
    }

    private void UnitSpawned(IUnit unit)
    {
        if (unit.Team == UnitTeam.Player)
        {
            _player?.Body.OnUnitDestroyed -= UnitDestroyed;
            _player = unit;
        }
        else if (unit.IsStatic)
            return;
        else
            GetUnits(unit.Team).Add(unit);
        unit.Body.OnUnitDestroyed += UnitDestroyed;
    }

    private void UnitDestroyed(IUnit unit)
    {
        if (unit.Team == UnitTeam.Player)
            _player = null;
        else
            DropGone(GetUnits(unit.Team));
    }

    private List<IUnit> GetUnits(UnitTeam team) => team == UnitTeam.Neutral ? _companions : _enemies;
}
