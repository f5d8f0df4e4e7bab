/*
 * Keeps the grid cells in a circle around the hero's cell active and the rest disabled. Each tick
 * compares the hero's position with the cell remembered from the last update, and chooses again
 * only once the hero has left it. New performance settings or a new grid clear that remembered
 * cell, so the next tick that is not skipped chooses again even if the hero stands still.
 */
namespace Korrin.World;

public sealed class SceneGridConfig : Asset
{
    /// Metres.
    public float CellSize { get; init; } = 12;
}

public interface IGridCellProvider
{
    /// The active cells around the hero.
    IReadOnlyList<GridCell> ActiveCells { get; }
    GridCell? FindCell(Vector3 position);
}

public interface ISceneGridService
{
    /// True while the active cells stay active, wherever the hero goes.
    bool IsHeld { get; set; }

    /// Sets the grid of the present scene; null if the scene has none.
    void SetGrid(SceneGrid? grid);
}

/// Activates the cells around the hero, as many as the machine can handle, and deactivates the others.
public sealed class SceneGridService(SceneGridConfig config, IPerformanceService performanceService, IPlayerProvider playerProvider)
    : IGridCellProvider,
        ISceneGridService,
        INeedInitialize,
        ITick,
        IDisposable
{
    private readonly List<GridCell> _activeCells = [];
    private SceneGrid? _grid;
    private GridCell? _observerCell;
    private int _radius;

    public IReadOnlyList<GridCell> ActiveCells => _activeCells;
    public bool IsHeld { get; set; }

    public void Initialize() => performanceService.OnSettingsUpdated += UpdateActivateCellDistance;

    public void Dispose() => performanceService.OnSettingsUpdated -= UpdateActivateCellDistance;

    public GridCell? FindCell(Vector3 position) => _grid?.Find(position);

    public void SetGrid(SceneGrid? grid)
    {
        // Must empty the list before the next update, which looks up each listed cell in the
        // present grid: cells of the old one would get wrong indices there.
        DisableAllCells();
        _grid = grid;
        UpdateActivateCellDistance(performanceService.CurrentPerformanceSettings);
    }

    public void Tick()
    {
        if (IsHeld || Clock.Delta == 0 || _grid is not { } grid || playerProvider.Unit is not { IsExist: true } player)
            return;
        var position = player.Body.Position;
        if (_observerCell?.Rect.Contains(position.FromAbove) == true)
            return;
        if (grid.TryFind(position, out var x, out var y))
            UpdateActiveCells(grid, x, y);
        else
            DisableAllCells();
    }

    /// Finds the active cells again, even if the hero has not moved.
    private void UpdateActivateCellDistance(PerformanceSettingsData? settings)
    {
        // In whole cells, rounded down: 30 metres at 12 a cell give 2. Without settings it is 0,
        // which leaves only the hero's own cell.
        _radius = (int)((settings?.ActivateCellDistance ?? 0) / config.CellSize);
        _observerCell = null;
    }

    private void UpdateActiveCells(SceneGrid grid, int centerX, int centerY)
    {
        _observerCell = grid[centerX, centerY];
        // Runs backwards, so that RemoveAt does not shift cells that are still to be checked.
        for (var i = _activeCells.Count - 1; i >= 0; i--)
        {
            // The middle of a cell lies well away from its edges, so rounding cannot yield a
            // neighbour's indices.
            grid.TryFind(_activeCells[i].Rect.Center.OnGround, out var x, out var y);
            if (IsWithinCircle(x - centerX, y - centerY))
                continue;
            _activeCells[i].State = GridCellState.Disabled;
            _activeCells.RemoveAt(i);
        }
        for (var x = Math.Max(0, centerX - _radius); x <= Math.Min(centerX + _radius, grid.Columns - 1); x++)
        for (var y = Math.Max(0, centerY - _radius); y <= Math.Min(centerY + _radius, grid.Rows - 1); y++)
        {
            // Passes over cells that are already active, so that none enters the list twice.
            if (grid[x, y] is not { State: GridCellState.Disabled } cell || !IsWithinCircle(x - centerX, y - centerY))
                continue;
            cell.State = GridCellState.Active;
            _activeCells.Add(cell);
        }
    }

    /// <summary>
    /// With a radius of 2, the offset (2, 0) gives 4 and is inside, while (2, 1) gives 5 and is
    /// not.
    /// </summary>
    private bool IsWithinCircle(int x, int y) => x * x + y * y <= _radius * _radius;

    private void DisableAllCells()
    {
        foreach (var cell in _activeCells)
            cell.State = GridCellState.Disabled;
        _activeCells.Clear();
        _observerCell = null;
    }
}
