using System.Buffers;

namespace Art.Cast;

/// The occupied cells in a box of space, one bit each. Outside the box all are empty.
internal sealed class CellGrid : IDisposable
{
    private const int Bits = 64;

    private readonly float _cell;
    private readonly int _firstX;
    private readonly int _firstY;
    private readonly int _firstZ;
    private readonly int _width;
    private readonly int _height;
    private readonly int _depth;
    private readonly ulong[] _filled;

    public CellGrid(Vector3 low, Vector3 high, float cell)
    {
        _cell = cell;
        (_firstX, _firstY, _firstZ) = CellOf(low - new Vector3(cell)); // a cell more, because rounding may lead a little way out
        var (x, y, z) = CellOf(high + new Vector3(cell));
        _width = x - _firstX + 1;
        _height = y - _firstY + 1;
        _depth = z - _firstZ + 1;
        var words = checked(_width * _height * _depth) / Bits + 1;
        _filled = ArrayPool<ulong>.Shared.Rent(words);
        Array.Clear(_filled, 0, words);
    }

    public void Fill(Vector3 at)
    {
        var number = NumberOf(at);
        _filled[number / Bits] |= 1ul << number % Bits;
    }

    public bool Has(Vector3 at) => NumberOf(at) is var number and >= 0 && (_filled[number / Bits] >> number % Bits & 1) != 0;

    public void Dispose() => ArrayPool<ulong>.Shared.Return(_filled);

    /// The number of the cell at a place; negative outside the box.
    private int NumberOf(Vector3 at)
    {
        var (x, y, z) = CellOf(at);
        x = x - _firstX;
        y = y - _firstY;
        z = z - _firstZ;
        return (uint)x < (uint)_width && (uint)y < (uint)_height && (uint)z < (uint)_depth ? (z * _height + y) * _width + x : -1;
    }

    private (int, int, int) CellOf(Vector3 at) =>
        ((int)MathF.Floor(at.X / _cell), (int)MathF.Floor(at.Y / _cell), (int)MathF.Floor(at.Z / _cell));
}
