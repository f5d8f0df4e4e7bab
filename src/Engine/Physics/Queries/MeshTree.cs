namespace Engine.Physics;

/// The triangles of a mesh, sorted for fast searches by place. Each has three corners, clockwise seen from the front.
internal sealed class MeshTree
{
    private const int MostInLeaf = 4;

    private readonly record struct Node(Vector3 Min, Vector3 Max, int First, int Count, int Next);

    private readonly Task _building;
    private Node[] _nodes = [];
    private int _nodeCount;

    /// The corners of all triangles. The first search waits until they are in the tree's order.
    public Vector3[] Corners { get; private set; }
    public Bounds Bounds { get; }

    public MeshTree(Vector3[] corners)
    {
        Corners = corners;
        var (min, max) = corners.Length > 0 ? (corners[0], corners[0]) : default;
        foreach (var corner in corners)
        {
            min = Vector3.Min(min, corner);
            max = Vector3.Max(max, corner);
        }
        Bounds = new(min, max);
        // Trees are built in parallel, because a city has many. A search waits until its tree is ready.
        _building = Task.Run(Build);
    }

    /// The normal on the front of a triangle. Its length is not 1.
    public Vector3 Normal(int triangle) =>
        Vector3.Cross(Corners[triangle * 3 + 1] - Corners[triangle * 3], Corners[triangle * 3 + 2] - Corners[triangle * 3]);

    /// Finds triangles that a moving box may hit, from the cursor on and as many as fit. Returns 0 when none is left.
    public int Find(Vector3 from, Vector3 slowness, Vector3 half, float length, ref int cursor, Span<int> found)
    {
        if (!_building.IsCompleted)
            _building.Wait();
        var count = 0;
        while (cursor < _nodeCount)
        {
            ref readonly var node = ref _nodes[cursor];
            if (float.IsPositiveInfinity(SolidTree.Slab(node.Min - half - from, node.Max + half - from, slowness, length)))
            {
                cursor = node.Next;
                continue;
            }
            if (count + node.Count > found.Length)
                return count;
            for (var i = node.First; i < node.First + node.Count; i++)
                found[count++] = i;
            cursor++;
        }
        return count;
    }

    private void Build()
    {
        var corners = Corners;
        var count = Corners.Length / 3;
        var order = new int[count];
        var centers = new Vector3[count];
        for (var i = 0; i < count; i++)
        {
            order[i] = i;
            centers[i] = corners[i * 3] + corners[i * 3 + 1] + corners[i * 3 + 2];
        }
        Corners = new Vector3[count * 3];
        _nodes = new Node[Math.Max(1, count * 2)];
        if (count > 0)
            Build(corners, order, centers, new float[count], 0, count);
    }

    /// The nodes are stored in the order in which they are visited. Each knows where its subtree ends.
    private void Build(ReadOnlySpan<Vector3> corners, int[] order, Vector3[] centers, float[] keys, int first, int count)
    {
        var self = _nodeCount++;
        var min = new Vector3(float.MaxValue);
        var max = new Vector3(float.MinValue);
        var low = new Vector3(float.MaxValue);
        var high = new Vector3(float.MinValue);
        for (var i = first; i < first + count; i++)
        {
            for (var corner = 0; corner < 3; corner++)
            {
                var point = corners[order[i] * 3 + corner];
                min = Vector3.Min(min, point);
                max = Vector3.Max(max, point);
            }
            low = Vector3.Min(low, centers[order[i]]);
            high = Vector3.Max(high, centers[order[i]]);
        }
        if (count <= MostInLeaf)
        {
            for (var i = first; i < first + count; i++)
                corners.Slice(order[i] * 3, 3).CopyTo(Corners.AsSpan(i * 3));
            _nodes[self] = new(min, max, first, count, _nodeCount);
            return;
        }

        var size = high - low;
        var axis =
            size.X >= size.Y && size.X >= size.Z ? 0
            : size.Y >= size.Z ? 1
            : 2;
        for (var i = first; i < first + count; i++)
            keys[i] = centers[order[i]][axis];
        keys.AsSpan(first, count).Sort(order.AsSpan(first, count));
        Build(corners, order, centers, keys, first, count / 2);
        Build(corners, order, centers, keys, first + count / 2, count - count / 2);
        _nodes[self] = new(min, max, first, 0, _nodeCount);
    }
}
