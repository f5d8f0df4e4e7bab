namespace Engine.Physics;

/// Builds a tree from many things at once. Each branch splits them so that the two boxes become smallest.
internal sealed class TreeSorter(SolidTree tree)
{
    private const int Shelves = 12;

    private readonly (SolidTree.Side All, int Count)[] _shelves = new (SolidTree.Side, int)[Shelves];

    public void Sort(Span<SolidTree.Side> things, int at)
    {
        if (things.Length == 1)
        {
            tree.Hang(at, things[0]);
            return;
        }
        var all = things[0];
        var low = all.Min + all.Max;
        var high = low;
        foreach (ref readonly var thing in things)
        {
            all.Span(all, thing);
            low = Vector3.Min(low, thing.Min + thing.Max);
            high = Vector3.Max(high, thing.Min + thing.Max);
        }
        all.Child = 0;
        var first = tree.Hang(at, all);
        var count = Part(things, low, high - low);
        Sort(things[..count], first);
        Sort(things[count..], first + 1);
    }

    /// Sorts the things into two parts and returns the size of the first.
    private int Part(Span<SolidTree.Side> things, Vector3 low, Vector3 size)
    {
        var axis =
            size.X >= size.Y && size.X >= size.Z ? 0
            : size.Y >= size.Z ? 1
            : 2;
        if (size[axis] <= 0)
            return things.Length / 2;
        var from = low[axis];
        var scale = (Shelves - 0.01f) / size[axis];
        var cut = BestCut(things, axis, from, scale);
        var count = 0;
        for (var i = 0; i < things.Length; i++)
            if ((int)((things[i].Middle(axis) - from) * scale) < cut)
            {
                (things[i], things[count]) = (things[count], things[i]);
                count++;
            }
        return count;
    }

    /// The best place to split the things. The first and the last shelf are never empty.
    private int BestCut(ReadOnlySpan<SolidTree.Side> things, int axis, float from, float scale)
    {
        Array.Clear(_shelves);
        foreach (ref readonly var thing in things)
        {
            ref var shelf = ref _shelves[(int)((thing.Middle(axis) - from) * scale)];
            Join(ref shelf.All, shelf.Count, thing);
            shelf.Count++;
        }
        Span<float> costs = stackalloc float[Shelves];
        var all = default(SolidTree.Side);
        var count = 0;
        for (var i = 0; i < Shelves - 1; i++)
        {
            Take(_shelves[i]);
            costs[i + 1] = all.Area * count;
        }
        all = default;
        count = 0;
        var best = Shelves - 1;
        for (var i = Shelves - 1; i > 0; i--)
        {
            Take(_shelves[i]);
            costs[i] += all.Area * count;
            if (costs[i] <= costs[best])
                best = i;
        }
        return best;

        void Take(in (SolidTree.Side All, int Count) shelf)
        {
            if (shelf.Count == 0)
                return;
            Join(ref all, count, shelf.All);
            count += shelf.Count;
        }
    }

    private static void Join(ref SolidTree.Side all, int count, in SolidTree.Side more)
    {
        if (count == 0)
            all = more;
        else
            all.Span(all, more);
    }
}
