namespace Engine.Navigation;

/// A square of baked ground: cells with their heights, gathered into rectangular patches, and these into rooms. Several cells may lie above
/// each other.
internal sealed class GroundTile(int x, int z)
{
    public const int Size = 80;

    /// The edge length of a cell in metres.
    public const float Cell = 0.4f;
    public const float Width = Size * Cell;

    private static readonly GroundGraph Nothing = new([], [], []);

    public int X => x;
    public int Z => z;
    public Vector2 Corner => new(x * Width, z * Width);

    /// The index of each column's first cell in the next two lists, with one more index for the end of the last column.
    public GroundColumns Columns = GroundColumns.Bare;
    public GroundHeights Heights = GroundHeights.None;
    public SmallNumbers PatchOf = SmallNumbers.None;
    public ushort[] RoomOf = [];

    /// For each room, whether it is only the top of a thing. Null until first needed, and again after a neighbouring tile was removed.
    public bool?[] IsTopOfThing = [];

    public GroundGraph Patches { get; private set; } = Nothing;
    public GroundGraph Rooms { get; private set; } = Nothing;

    /// The neighbouring tiles, once they are connected.
    public readonly GroundTile?[] Neighbours = new GroundTile?[4];

    public void Fill(GroundGraph patches)
    {
        Patches = patches;
        (Rooms, RoomOf) = patches.Gather();
        IsTopOfThing = new bool?[Rooms.Count];
    }

    /// The size of a room in square metres.
    public float SizeOf(int room)
    {
        var size = 0f;
        for (var patch = 0; patch < Patches.Count; patch++)
            if (RoomOf[patch] == room)
                size += Patches.Outlines[patch].Size.X * Patches.Outlines[patch].Size.Y;
        return size;
    }

    /// Whether a room touches a side of the tile, and so may continue in the next one.
    public bool Touches(int room, Side side)
    {
        var outline = Rooms.Outlines[room];
        return side switch
        {
            Side.Right => outline.Max.X > Corner.X + Width - Cell / 2,
            Side.Far => outline.Max.Y > Corner.Y + Width - Cell / 2,
            Side.Left => outline.Min.X < Corner.X + Cell / 2,
            _ => outline.Min.Y < Corner.Y + Cell / 2,
        };
    }

    /// The cell of a column whose height is nearest to the given one, or -1.
    public int CellAt(int column, float height)
    {
        var best = -1;
        var nearest = float.PositiveInfinity;
        for (int i = Columns[column]; i < Columns[column + 1]; i++)
        {
            var distance = MathF.Abs(Heights[i] - height);
            if (distance < nearest)
            {
                best = i;
                nearest = distance;
            }
        }
        return best;
    }

    public int ColumnAt(Vector2 point)
    {
        var cell = (point - Corner) / Cell;
        return Math.Clamp((int)cell.Y, 0, Size - 1) * Size + Math.Clamp((int)cell.X, 0, Size - 1);
    }

    /// The height of the ground at a point of a patch, interpolated between the centres of its cells.
    public float HeightAt(int patch, Vector2 point)
    {
        var at = (point - Corner) / Cell;
        var x = Math.Clamp((int)at.X, 0, Size - 1);
        var z = Math.Clamp((int)at.Y, 0, Size - 1);
        int cell = Columns[z * Size + x];
        int end = Columns[z * Size + x + 1];
        while (cell < end && PatchOf[cell] != patch)
            cell++;
        if (cell == end)
            return 0;

        var height = Heights[cell];
        var aside = at - new Vector2(x + 0.5f, z + 0.5f);
        var stepX = aside.X < 0 ? -1 : 1;
        var stepZ = aside.Y < 0 ? -1 : 1;
        var share = Vector2.Abs(aside);
        return float.Lerp(float.Lerp(height, Near(stepX, 0), share.X), float.Lerp(Near(0, stepZ), Near(stepX, stepZ), share.X), share.Y);

        float Near(int right, int far)
        {
            if (x + right is < 0 or >= Size || z + far is < 0 or >= Size)
                return height;
            var other = CellAt((z + far) * Size + x + right, height);
            return other >= 0 && MathF.Abs(Heights[other] - height) < Cell * 2 ? Heights[other] : height;
        }
    }

    /// Connects two neighbouring tiles. The second one is to the right or on the far side.
    public static void Join(GroundTile tile, GroundTile next, Side side, float climb)
    {
        var there = new List<(ushort From, Link Link)>();
        var back = new List<(ushort From, Link Link)>();
        for (var i = 0; i < Size; i++)
        {
            var column = side == Side.Right ? i * Size + Size - 1 : (Size - 1) * Size + i;
            var beyond = side == Side.Right ? i * Size : i;
            var (from, to) = side == Side.Right ? (new Vector2(0, i), new Vector2(0, i + 1)) : (new Vector2(i, 0), new Vector2(i + 1, 0));
            from = next.Corner + from * Cell;
            to = next.Corner + to * Cell;
            for (int cell = tile.Columns[column]; cell < tile.Columns[column + 1]; cell++)
            {
                var other = next.CellAt(beyond, tile.Heights[cell]);
                if (other < 0 || MathF.Abs(next.Heights[other] - tile.Heights[cell]) > climb)
                    continue;
                Add(there, tile.PatchOf[cell], next.PatchOf[other], from, to);
                Add(back, next.PatchOf[other], tile.PatchOf[cell], from, to);
            }
        }
        // A gate's left and right ends are as seen when leaving. On the right side of a tile the far end is the left one; on the far side
        // it is the near end.
        var (outward, inward) = side == Side.Right ? (Turned(there), back) : (there, Turned(back));
        var here = (int)side;
        var opposite = (int)side + 2;
        tile.Patches.Borders[here] = new(tile.Patches.Count, outward);
        next.Patches.Borders[opposite] = new(next.Patches.Count, inward);
        tile.Rooms.Borders[here] = new(tile.Rooms.Count, GroundGraph.Gather(outward, tile.RoomOf, next.RoomOf));
        next.Rooms.Borders[opposite] = new(next.Rooms.Count, GroundGraph.Gather(inward, next.RoomOf, tile.RoomOf));
        tile.Neighbours[here] = next;
        next.Neighbours[opposite] = tile;
    }

    public void Part(int side)
    {
        Neighbours[side] = null;
        Patches.Borders[side] = Rooms.Borders[side] = LinkList.None;
        Array.Clear(IsTopOfThing);
    }

    /// Adds a link, or widens the last gate if it leads between the same two patches.
    private static void Add(List<(ushort From, Link Link)> links, ushort from, ushort to, Vector2 start, Vector2 end)
    {
        for (var i = links.Count - 1; i >= 0; i--)
        {
            var (patch, link) = links[i];
            if (patch != from || link.To != to || Vector2.DistanceSquared(link.Right, start) > 1e-4f)
                continue;
            links[i] = (patch, link with { Right = end });
            return;
        }
        links.Add((from, new(to, start, end)));
    }

    private static List<(ushort, Link)> Turned(List<(ushort From, Link Link)> links) =>
        links.ConvertAll(static one => (one.From, new Link(one.Link.To, one.Link.Right, one.Link.Left)));
}
