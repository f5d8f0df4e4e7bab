/*
 * Divides a rectangle, seen from above, into square cells that are all created up front, and finds
 * the cell of a world position from its offset to the smallest corner.
 */
namespace Korrin.World;

/// The grid of the city.
public sealed class SceneGrid
{
    private readonly Vector2 _corner;
    private readonly GridCell[,] _cells;

    public SceneGrid(Rect extent, float cellSize)
    {
        _corner = extent.Min;
        CellSize = cellSize;
        var count = (extent.Max - extent.Min) / cellSize;
        // The extra cell covers the remainder: 100 metres at 12 a cell give 8.33, so 9 cells that
        // reach to 108.
        _cells = new GridCell[(int)count.X + 1, (int)count.Y + 1];
        for (var x = 0; x < Columns; x++)
        for (var y = 0; y < Rows; y++)
        {
            var corner = _corner + new Vector2(x, y) * cellSize;
            _cells[x, y] = new(new(corner, corner + new Vector2(cellSize)));
        }
    }

    public float CellSize { get; }
    public int Columns => _cells.GetLength(0);
    public int Rows => _cells.GetLength(1);
    public GridCell this[int x, int y] => _cells[x, y];

    /// The indices of the cell at a place; false outside the grid.
    public bool TryFind(Vector3 position, out int x, out int y)
    {
        var place = (position.FromAbove - _corner) / CellSize;
        // Rounds down, since a plain cast would turn -0.5 into 0 and accept a place outside the
        // grid.
        x = (int)MathF.Floor(place.X);
        y = (int)MathF.Floor(place.Y);
        return x >= 0 && y >= 0 && x < Columns && y < Rows;
    }

    public GridCell? Find(Vector3 position) => TryFind(position, out var x, out var y) ? _cells[x, y] : null;
}
