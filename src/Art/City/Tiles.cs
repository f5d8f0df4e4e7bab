using System.Runtime.CompilerServices;

namespace Art.City;

/// Cuts what was built into squares, so that each can be drawn as finely as its distance asks for.
public static class Tiles
{
    const float Width = 100, Edge = 900; // metres; beyond the edge all is far away and stays in one piece
    const int Groups = 3; // walls with windows, the sea, all else

    /// What stays in one piece belongs to the square of its middle. All levels must agree on that: neighbouring squares are drawn at different ones.
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    public static IEnumerable<Part> Cut(Draft draft, Slab slab, Vector2? middle)
    {
        var isWhole = middle is not null;
        var tiles = new List<(int, int)>();
        var places = new Dictionary<(int, int), int>();
        var count = draft.IndexCount / 3;
        var keys = Room<int>.Rent(count); // of each triangle: its square and group
        var order = Room<int>.Rent(count);
        if (middle is { } whole) tiles.Add(Tile(new(whole.X, 0, whole.Y)));
        var (last, tile) = ((0, 0), -1);
        for (var i = 0; i < count; i++)
        {
            ref readonly var a = ref draft.Vertices[draft.Indices[i * 3]];
            if (!isWhole && Tile((a.Position + draft.Vertices[draft.Indices[i * 3 + 1]].Position + draft.Vertices[draft.Indices[i * 3 + 2]].Position) / 3) is var at && (tile < 0 || at != last))
            {
                last = at;
                if (!places.TryGetValue(at, out tile))
                {
                    places[at] = tile = tiles.Count;
                    tiles.Add(at);
                }
            }
            keys[i] = (isWhole ? 0 : tile) * Groups + GroupOf((Kind)(byte)a.Surface);
        }

        var starts = new int[tiles.Count * Groups + 1];
        for (var i = 0; i < count; i++) starts[keys[i] + 1]++;
        for (var i = 1; i < starts.Length; i++) starts[i] += starts[i - 1];
        var ends = starts.ToArray();
        for (var i = 0; i < count; i++) order[ends[keys[i]]++] = i;

        var parts = new List<Part>(tiles.Count);
        var vertices = Room<SceneryVertex>.Rent(draft.VertexCount);
        var indices = Room<ushort>.Rent(draft.IndexCount);
        var known = Room<int>.Rent(draft.VertexCount); // the square that has a vertex, counted from 1, and its place there
        known.AsSpan(0, draft.VertexCount).Clear();
        for (var t = 0; t < tiles.Count; t++)
        {
            int vertexCount = 0, indexCount = 0;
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
            parts.Add(new(slab, tiles[t], vertices.AsSpan(0, vertexCount), indices.AsSpan(0, indexCount), (First(1) - First(0)) * 3, (First(2) - First(1)) * 3));
        }
        Room<int>.Return(keys);
        Room<int>.Return(order);
        Room<int>.Return(known);
        Room<SceneryVertex>.Return(vertices);
        Room<ushort>.Return(indices);
        return parts;
    }

    static int GroupOf(Kind kind) => kind >= Kind.FirstFacade ? 0 : kind == Kind.Water ? 1 : 2;

    static (int, int) Tile(Vector3 p) => Math.Abs(p.X) > Edge || Math.Abs(p.Z) > Edge ? (int.MaxValue, 0) : ((int)MathF.Floor(p.X / Width), (int)MathF.Floor(p.Z / Width));
}
