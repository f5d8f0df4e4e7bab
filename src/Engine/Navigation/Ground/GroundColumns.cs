namespace Engine.Navigation;

/// The index of each column's first cell in a tile's lists. It takes half the memory: one byte counts from the first column of each block.
internal readonly struct GroundColumns
{
    private const int Block = 16;

    /// Columns without any cell.
    public static readonly GroundColumns Bare = new(new ushort[GroundTile.Size * GroundTile.Size + 1]);

    private readonly ushort[] _blocks;
    private readonly byte[] _further;

    public GroundColumns(ReadOnlySpan<ushort> firsts)
    {
        _blocks = new ushort[(firsts.Length + Block - 1) / Block];
        _further = new byte[firsts.Length];
        for (var i = 0; i < firsts.Length; i++)
        {
            if (i % Block == 0)
                _blocks[i / Block] = firsts[i];
            _further[i] = checked((byte)(firsts[i] - _blocks[i / Block])); // no city has 17 floors everywhere
        }
    }

    public int this[int column] => _blocks[column / Block] + _further[column];
}
