namespace Engine.Navigation;

/// The part of a tile that a search uses: its nodes, and their links to each other and to neighbouring tiles.
internal sealed class GroundGraph(byte[] areas, Rect[] outlines, List<(ushort From, Link Link)> links)
{
    public int Count => areas.Length;
    public byte[] Areas => areas;
    public Rect[] Outlines => outlines;
    public LinkList Links { get; } = new(areas.Length, links);

    /// Links into the neighbouring tiles, by side.
    public LinkList[] Borders { get; } = [LinkList.None, LinkList.None, LinkList.None, LinkList.None];

    /// What the present search has stored for each node.
    public Visit[] Visits => _visits ??= new Visit[Count];
    private Visit[]? _visits; // made when first asked for: most of the city is never searched

    /// A coarser graph: connected nodes of one area within the tile become one room.
    public (GroundGraph Rooms, ushort[] RoomOf) Gather()
    {
        var roomOf = new ushort[Count];
        Array.Fill(roomOf, ushort.MaxValue);
        var roomAreas = new List<byte>();
        var roomOutlines = new List<Rect>();
        var open = new Stack<int>();
        for (var i = 0; i < Count; i++)
        {
            if (roomOf[i] != ushort.MaxValue)
                continue;
            var room = (ushort)roomAreas.Count;
            var outline = outlines[i];
            roomOf[i] = room;
            open.Push(i);
            while (open.TryPop(out var node))
            {
                outline = new(Vector2.Min(outline.Min, outlines[node].Min), Vector2.Max(outline.Max, outlines[node].Max));
                foreach (var link in Links[node])
                {
                    if (roomOf[link.To] != ushort.MaxValue || areas[link.To] != areas[i])
                        continue;
                    roomOf[link.To] = room;
                    open.Push(link.To);
                }
            }
            roomAreas.Add(areas[i]);
            roomOutlines.Add(outline);
        }
        return (new([.. roomAreas], [.. roomOutlines], Gather(Links.All(), roomOf, roomOf)), roomOf);
    }

    /// The gates between rooms: one for each pair of rooms, as wide as all their gates together.
    public static List<(ushort From, Link Link)> Gather(IEnumerable<(ushort From, Link Link)> links, ushort[] fromRoom, ushort[] toRoom)
    {
        var gathered = new List<(ushort From, Link Link)>();
        foreach (var (from, link) in links)
        {
            var room = fromRoom[from];
            var next = toRoom[link.To];
            if (fromRoom == toRoom && room == next)
                continue;
            var known = gathered.FindIndex(one => one.From == room && one.Link.To == next);
            if (known < 0)
                gathered.Add((room, link with { To = next }));
            else
                gathered[known] = (room, Widen(gathered[known].Link, link));
        }
        return gathered;
    }

    private static Link Widen(Link gate, Link by)
    {
        foreach (var end in (ReadOnlySpan<Vector2>)[by.Left, by.Right])
        {
            var toLeft = Vector2.Distance(end, gate.Left);
            var toRight = Vector2.Distance(end, gate.Right);
            var width = Vector2.Distance(gate.Left, gate.Right);
            if (MathF.Max(toLeft, toRight) > width)
                gate = toLeft > toRight ? gate with { Right = end } : gate with { Left = end };
        }
        return gate;
    }
}
