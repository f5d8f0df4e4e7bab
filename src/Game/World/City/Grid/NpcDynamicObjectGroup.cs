/*
 * Keeps the list of real units within the limits of the configuration. Each Update first retires
 * people who are dead, blocked, left behind too long or too many, and moves the others to the cell
 * they stand in; only then may it create one person at the nearest free place. Every person is
 * paired with a DynamicObject, through which grid cells count them and report whether the hero is
 * near. Retire undoes both halves of the pair and keeps the DynamicObject for reuse.
 */
namespace Korrin.World;

/// The real units of the crowd around the hero: the nearest are created first, one in each frame, up to the machine's limit.
public sealed class NpcDynamicObjectGroup(
    IGridCellProvider grid,
    ICityCrowdService cityCrowdService,
    IWorldAreaStorage worldAreas,
    IReadOnlyList<WorldAreaId> forbiddenAreas
)
{
    /// Metres above the street up to which the hero can meet people. In the halls below the city there are none, either.
    private const float Highest = 16;

    private readonly List<(DynamicObject Place, CityCrowdUnit Person)> _people = [];
    private readonly Stack<DynamicObject> _free = [];
    private double _nextSpawnAttempt;

    public int Count => _people.Count;

    public void Update(DynamicObjectGroupConfig config, IUnit player)
    {
        // Stops removal and the waiting times as well, not only new people.
        if (config.DisableTick)
            return;
        var near = 0;
        // Runs backwards because Retire removes the entry at i. The count falls with each removal,
        // so with 12 people and a limit of 10 only the surplus goes, the newest first.
        for (var i = _people.Count - 1; i >= 0; i--)
        {
            var (place, person) = _people[i];
            place.Wait(Clock.Delta);
            if (
                !person.IsAlive
                || place.DisablingTimer > config.DelayBeforeRemove
                || _people.Count > config.MaxObjectsAmount
                || cityCrowdService.IsBlocked(person.Position)
            )
                Retire(i);
            else
            {
                // Outside the grid a person keeps the old cell. A change between two inactive
                // cells does not restart the waiting time.
                if (place.CurrentCell?.Rect.Contains(person.Position.FromAbove) == false && grid.FindCell(person.Position) is { } cell)
                    place.CurrentCell = cell;
                if (place.State == DynamicObjectState.InActiveArea)
                    near++;
            }
        }
        if (Clock.Now < _nextSpawnAttempt || near >= config.PreferredObjectsAmount || player.HasAttribute(UnitAttributesUtility.Indoor))
            return;
        // Set before the attempt, so that a failed search also waits for the next turn.
        _nextSpawnAttempt = Clock.Now + config.SpawnTickRate;
        if (_people.Count >= config.MaxObjectsAmount && !TryRetireLeftBehind())
            return;
        TrySpawnNearest(player.Body.Position, config.MaxObjectsOnCell);
    }

    public void Clear()
    {
        for (var i = _people.Count - 1; i >= 0; i--)
            Retire(i);
    }

    /// Gives up the place of the person whom the hero has left behind last.
    private bool TryRetireLeftBehind()
    {
        // The shortest waiting time wins: of two people left 2 and 9 seconds ago, the first goes.
        // People in active cells are passed over, so there may be nobody to retire.
        var last = -1;
        for (var i = 0; i < _people.Count; i++)
            if (
                _people[i].Place.State != DynamicObjectState.InActiveArea
                && (last < 0 || _people[i].Place.DisablingTimer < _people[last].Place.DisablingTimer)
            )
                last = i;
        if (last >= 0)
            Retire(last);
        return last >= 0;
    }

    private void TrySpawnNearest(Vector3 hero, int mostOnCell)
    {
        ISpawnAreaSegment? nearest = null;
        var least = float.MaxValue;
        GridCell? home = null;
        var cells = grid.ActiveCells;
        for (var c = 0; c < cells.Count; c++)
        {
            var cell = cells[c];
            // A full cell is skipped, and a farther one with room is used instead.
            if (cell.DynamicObjectsAmount >= mostOnCell)
                continue;
            for (var i = 0; i < cell.SpawnSegments.Count; i++)
            {
                var segment = cell.SpawnSegments[i];
                var distance = Vector3.DistanceSquared(segment.SquareCenter, hero);
                // The distance is compared first, so the areas are searched only for a place that
                // would be the new nearest.
                if (
                    distance < least
                    && segment.IsEnabled
                    && MathF.Abs(segment.SquareCenter.Y - hero.Y) < Highest
                    && !worldAreas.IsInsideArea(segment.SquareCenter, forbiddenAreas)
                )
                {
                    nearest = segment;
                    least = distance;
                    home = cell;
                }
            }
        }
        if (nearest is null || !cityCrowdService.TrySpawn(nearest, out var person))
            return;
        var place = _free.TryPop(out var free) ? free : new();
        // Registers the place with the cell, which raises the cell's count, and resets the waiting
        // time of a reused place.
        place.CurrentCell = home;
        _people.Add((place, person));
    }

    private void Retire(int index)
    {
        var (place, person) = _people[index];
        // Has to come before the place is reused, or the old cell would go on counting it.
        place.CurrentCell = null;
        _free.Push(place);
        _people.RemoveAt(index);
        cityCrowdService.Remove(person);
    }
}
