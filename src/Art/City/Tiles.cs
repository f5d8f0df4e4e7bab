using System.Runtime.CompilerServices;

namespace Art.City;

/// Cuts the built parts into squares, so that each can be drawn in the level for its distance.
public static class Tiles
{
    const int Groups = 3; // walls with windows, the sea, all else

    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    public static IEnumerable<Part> Cut(Draft draft, Slab slab, bool isOnePiece = false)
    {
        if (!isOnePiece)
            SmallThings.Mark(draft);
        Tile? whole = draft.Anchor is { } anchor ? Tile.Around(anchor) : null;
        var pieces = new List<(Tile Tile, (int, int) Piece)>();
        var places = new Dictionary<(Tile, (int, int)), int>();
        var count = draft.IndexCount / 3;
        var keys = Room<int>.Rent(count); // the piece and group of each triangle
        var order = Room<int>.Rent(count);
        var last = default((Tile, (int, int)));
        var piece = -1;
        for (var i = 0; i < count; i++)
        {
            ref readonly var a = ref draft.Vertices[draft.Indices[i * 3]];
            var middle =
                (a.Position + draft.Vertices[draft.Indices[i * 3 + 1]].Position + draft.Vertices[draft.Indices[i * 3 + 2]].Position) / 3;
            var tile = whole ?? Tile.At(middle);
            var at = (tile, isOnePiece ? default : tile.PieceAt(middle));
            if (piece < 0 || at != last)
            {
                last = at;
                if (!places.TryGetValue(at, out piece))
                {
                    places[at] = piece = pieces.Count;
                    pieces.Add(at);
                }
            }
            keys[i] = piece * Groups + GroupOf((Kind)(byte)a.Surface);
        }

        var starts = new int[pieces.Count * Groups + 1];
        for (var i = 0; i < count; i++)
            starts[keys[i] + 1]++;
        for (var i = 1; i < starts.Length; i++)
            starts[i] += starts[i - 1];
        var ends = starts.ToArray();
        for (var i = 0; i < count; i++)
            order[ends[keys[i]]++] = i;

        var parts = new List<Part>(pieces.Count);
        var vertices = Room<SceneryVertex>.Rent(draft.VertexCount);
        var indices = Room<ushort>.Rent(draft.IndexCount);
        var known = Room<int>.Rent(draft.VertexCount); // for each vertex the piece that has it, counted from 1, and its place there
        known.AsSpan(0, draft.VertexCount).Clear();
        for (var t = 0; t < pieces.Count; t++)
        {
            int vertexCount = 0;
            int indexCount = 0;
            for (var i = starts[t * Groups]; i < starts[(t + 1) * Groups]; i++)
            for (var k = 0; k < 3; k++)
            {
                var index = draft.Indices[order[i] * 3 + k];
                ref var place = ref known[index];
                if (place >> 16 != t + 1)
                {
                    vertices[vertexCount] = draft.Vertices[index];
                    place = t + 1 << 16 | vertexCount++;
                }
                indices[indexCount++] = (ushort)place;
            }
            int First(int group) => starts[t * Groups + group];
            parts.Add(
                new(
                    slab,
                    pieces[t].Tile,
                    pieces[t].Piece,
                    vertices.AsSpan(0, vertexCount),
                    indices.AsSpan(0, indexCount),
                    (First(1) - First(0)) * 3,
                    (First(2) - First(1)) * 3
                )
            );
        }
        Room<int>.Return(keys);
        Room<int>.Return(order);
        Room<int>.Return(known);
        Room<SceneryVertex>.Return(vertices);
        Room<ushort>.Return(indices);
        return parts;
    }

    static int GroupOf(Kind kind) =>
        kind >= Kind.FirstFacade ? 0
        : kind == Kind.Water ? 1
        : 2;
}
