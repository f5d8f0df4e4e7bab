namespace Korrin.Units.CoreUnit;

/// Moves all units, from one loop. Of the enemies half may change what they do in a frame, the others just go on.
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

    /// Does a stride as a full update and a light one.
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

    /// Drops whoever is gone. The rest of the list waits for the next frame.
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
