namespace Engine.Navigation;

/// Where each column's cells begin in a tile's lists, in half the room: from the first column of every block on one byte is enough.
internal readonly struct GroundColumns
{
    private const int Block = 16;

    /// Columns without a single cell.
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
