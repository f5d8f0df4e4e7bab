using System.Runtime.CompilerServices;

namespace Engine.Physics;

/// A tree of boxes around numbered things that may move. Each side of a branch also has the layers of all things below it, so that a search
/// for walls skips a crowd.
internal sealed class SolidTree
{
    /// The stack size that a search usually needs.
    public const int Usual = 128;

    /// Metres that a thing may move before the tree is changed.
    private const float Slack = 0.15f;

    /// The number of new things from which on the whole tree is sorted anew.
    private const int Few = 500;
    private const int None = int.MinValue;
    private const int Root = 0;

    /// One half of a branch. The two halves are next to each other in memory and are checked together.
    internal struct Side
    {
        public Vector3 Min;

        /// The index of a branch, or the complement (~) of a thing's number.
        public int Child;
        public Vector3 Max;
        public int Layers;

        public readonly bool IsThing => Child < 0;
        public readonly float Area => AreaOf(Min, Max);

        public readonly float Middle(int axis) => Min[axis] + Max[axis];

        public void Span(in Side one, in Side other)
        {
            Min = Vector3.Min(one.Min, other.Min);
            Max = Vector3.Max(one.Max, other.Max);
            Layers = one.Layers | other.Layers;
        }
    }

    /// The root has only one side, which holds the whole tree.
    private Side[] _sides = new Side[64];

    /// The side that each branch is attached to, or the next free branch.
    private int[] _above = new int[32];

    /// The side that each thing is attached to.
    private int[] _homes = new int[32];
    private int _used = 1;
    private int _free = None;
    private int _count;
    private int _new;

    public SolidTree() => _sides[Root].Child = None;

    public void Add(int thing, in Bounds bounds, Layers layers)
    {
        if (thing >= _homes.Length)
            Array.Resize(ref _homes, Math.Max(thing + 1, _homes.Length * 2));
        Insert(Loose(thing, bounds, layers));
        _count++;
        _new++;
    }

    public void Remove(int thing)
    {
        Extract(_homes[thing]);
        _count--;
        _new--;
    }

    public void Move(int thing, in Bounds bounds, Layers layers)
    {
        var home = _homes[thing];
        ref var side = ref _sides[home];
        var isFitting = Contains(side, bounds.Min, bounds.Max);
        if (isFitting && side.Layers == layers.Bits && (side.Max - side.Min - bounds.Max + bounds.Min).LengthSquared() < 48 * Slack * Slack)
            return;
        var moved = Loose(thing, bounds, layers);
        if (home != Root && Contains(_sides[_above[home / 2]], moved.Min, moved.Max) && side.Layers == moved.Layers)
        {
            side = moved; // most steps stay within the box around it and its neighbours
            return;
        }
        Extract(home);
        Insert(moved);
    }

    /// Sorts the whole tree anew after many additions, such as a whole city. Things that are added one by one make a worse tree.
    public void Settle()
    {
        if (_new < Few || _new < _count / 4)
            return;
        _new = 0;
        var things = new Side[_count];
        var count = 0;
        Collect(_sides[Root]);
        _used = 1;
        _free = None;
        new TreeSorter(this).Sort(things, Root);

        void Collect(in Side side)
        {
            if (side.IsThing)
            {
                things[count++] = side;
                return;
            }
            Collect(_sides[side.Child * 2]);
            Collect(_sides[side.Child * 2 + 1]);
        }
    }

    /// Attaches a thing, or a new branch whose two sides are attached next.
    internal int Hang(int at, Side side)
    {
        if (!side.IsThing)
            side.Child = Take();
        Put(at, side);
        return side.Child * 2;
    }

    /// Finds things on these layers whose boxes overlap this one.
    public BoxWalk In(in Bounds box, Layers layers, Span<int> stack) => new(this, box, layers, stack);

    /// Finds things on these layers whose boxes a moving box may hit, roughly the nearest first.
    public SweepWalk Along(in Bounds box, Vector3 direction, Layers layers, Span<(int, float)> stack) =>
        new(this, box, direction, layers, stack);

    public ref struct BoxWalk
    {
        private readonly Side[] _sides;
        private readonly Vector3 _min;
        private readonly Vector3 _max;
        private readonly int _layers;
        private Span<int> _stack;
        private int _count;

        public BoxWalk(SolidTree tree, in Bounds box, Layers layers, Span<int> stack)
        {
            _sides = tree._sides;
            _min = box.Min;
            _max = box.Max;
            _layers = layers.Bits;
            _stack = stack;
            Look(Root);
        }

        public bool Next(out int thing)
        {
            while (_count > 0)
            {
                var child = _stack[--_count];
                if (child < 0)
                {
                    thing = ~child;
                    return true;
                }
                if (_count + 2 > _stack.Length)
                    _stack = Longer(_stack);
                Look(child * 2);
                Look(child * 2 + 1);
            }
            thing = -1;
            return false;
        }

        [MethodImpl(MethodImplOptions.AggressiveInlining)]
        private void Look(int index)
        {
            ref readonly var side = ref _sides[index];
            if ((side.Layers & _layers) != 0 && Vector3.LessThanOrEqualAll(side.Min, _max) && Vector3.GreaterThanOrEqualAll(side.Max, _min))
                _stack[_count++] = side.Child;
        }
    }

    public ref struct SweepWalk
    {
        private readonly Side[] _sides;
        private readonly Vector3 _low;
        private readonly Vector3 _high;
        private readonly Vector3 _slowness;
        private readonly int _layers;
        private Span<(int Child, float Entry)> _stack;
        private int _count;

        public SweepWalk(SolidTree tree, in Bounds box, Vector3 direction, Layers layers, Span<(int, float)> stack)
        {
            _sides = tree._sides;
            _low = box.Min;
            _high = box.Max;
            _layers = layers.Bits;
            _stack = stack;
            _slowness = Slowness(direction);
            if ((_sides[Root].Layers & _layers) != 0)
                _stack[_count++] = (_sides[Root].Child, 0);
        }

        /// The next thing that the box may hit. The length may shrink from call to call.
        public bool Next(float length, out int thing)
        {
            while (_count > 0)
            {
                var (child, entry) = _stack[--_count];
                if (entry > length)
                    continue;
                if (child < 0)
                {
                    thing = ~child;
                    return true;
                }
                if (_count + 2 > _stack.Length)
                    _stack = Longer(_stack);
                ref readonly var one = ref _sides[child * 2];
                ref readonly var other = ref _sides[child * 2 + 1];
                var near = Entry(one, length);
                var far = Entry(other, length);
                if (near <= far)
                {
                    Note(other.Child, far, length);
                    Note(one.Child, near, length);
                }
                else
                {
                    Note(one.Child, near, length);
                    Note(other.Child, far, length);
                }
            }
            thing = -1;
            return false;
        }

        [MethodImpl(MethodImplOptions.AggressiveInlining)]
        private void Note(int child, float entry, float length)
        {
            if (entry <= length)
                _stack[_count++] = (child, entry);
        }

        [MethodImpl(MethodImplOptions.AggressiveInlining)]
        private readonly float Entry(in Side side, float length) =>
            (side.Layers & _layers) == 0 ? float.PositiveInfinity : Slab(side.Min - _high, side.Max - _low, _slowness, length);
    }

    /// The reciprocal of each part of a direction. It is kept finite, because 0 times it must be 0.
    public static Vector3 Slowness(Vector3 direction)
    {
        return new(Of(direction.X), Of(direction.Y), Of(direction.Z));

        static float Of(float part) => MathF.Abs(part) > 1e-12f ? 1 / part : 1e12f;
    }

    /// The distance at which a ray from the origin enters a box; infinite when it misses.
    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public static float Slab(Vector3 min, Vector3 max, Vector3 slowness, float length)
    {
        var one = min * slowness;
        var other = max * slowness;
        // No value here is NaN, so the processor's own comparisons can be used.
        var near = Vector3.MinNative(one, other);
        var far = Vector3.MaxNative(one, other);
        var entry = float.MaxNative(0, float.MaxNative(near.X, float.MaxNative(near.Y, near.Z)));
        return entry <= float.MinNative(length, float.MinNative(far.X, float.MinNative(far.Y, far.Z))) ? entry : float.PositiveInfinity;
    }

    internal static float AreaOf(Vector3 min, Vector3 max)
    {
        var size = max - min;
        return size.X * size.Y + size.Y * size.Z + size.Z * size.X;
    }

    private static Span<T> Longer<T>(Span<T> stack)
    {
        var longer = new T[stack.Length * 2];
        stack.CopyTo(longer);
        return longer;
    }

    private static Side Loose(int thing, in Bounds bounds, Layers layers) =>
        new()
        {
            Min = bounds.Min - new Vector3(Slack),
            Max = bounds.Max + new Vector3(Slack),
            Child = ~thing,
            Layers = layers.Bits,
        };

    private static bool Contains(in Side side, Vector3 min, Vector3 max) =>
        Vector3.LessThanOrEqualAll(side.Min, min) && Vector3.GreaterThanOrEqualAll(side.Max, max);

    private int Take()
    {
        if (_free != None)
        {
            var branch = _free;
            _free = _above[branch];
            return branch;
        }
        if (_used == _above.Length)
        {
            Array.Resize(ref _above, _used * 2);
            Array.Resize(ref _sides, _used * 4);
        }
        return _used++;
    }

    private void Put(int at, in Side side)
    {
        _sides[at] = side;
        if (side.Child == None)
            return;
        if (side.IsThing)
            _homes[~side.Child] = at;
        else
            _above[side.Child] = at;
    }

    private void Insert(in Side leaf)
    {
        if (_sides[Root].Child == None)
        {
            Put(Root, leaf);
            return;
        }
        var at = BestPlace(leaf);
        var branch = Take();
        Put(branch * 2, _sides[at]);
        Put(branch * 2 + 1, leaf);
        Put(at, new() { Child = branch });
        Refit(at);
    }

    private void Extract(int home)
    {
        if (home == Root)
        {
            _sides[Root] = new() { Child = None };
            return;
        }
        var branch = home / 2;
        var above = _above[branch];
        Put(above, _sides[home ^ 1]);
        _above[branch] = _free;
        _free = branch;
        if (above != Root)
            Refit(_above[above / 2]);
    }

    /// Goes down the tree to the place where the boxes grow least.
    private int BestPlace(in Side leaf)
    {
        var at = Root;
        var turns = ~leaf.Child;
        while (!_sides[at].IsThing)
        {
            ref readonly var side = ref _sides[at];
            var together = AreaOf(Vector3.Min(leaf.Min, side.Min), Vector3.Max(leaf.Max, side.Max));
            var inherited = together - side.Area;
            var first = side.Child * 2;
            var left = Growth(_sides[first], leaf) + inherited;
            var right = Growth(_sides[first + 1], leaf) + inherited;
            if (together < left && together < right)
                break;
            // Among many things on one spot the bits of their numbers choose left or right. Otherwise the tree would become a list.
            at = left < right || left == right && (turns & 1) == 0 ? first : first + 1;
            turns >>= 1;
        }
        return at;
    }

    private static float Growth(in Side side, in Side leaf)
    {
        var grown = AreaOf(Vector3.Min(leaf.Min, side.Min), Vector3.Max(leaf.Max, side.Max));
        return side.IsThing ? grown : grown - side.Area;
    }

    /// Updates the boxes from a side with a branch up to the root.
    private void Refit(int at)
    {
        while (true)
        {
            var first = _sides[at].Child * 2;
            if (!Exchange(first, first + 1))
                Exchange(first + 1, first);
            _sides[at].Span(_sides[first], _sides[first + 1]);
            if (at == Root)
                return;
            at = _above[at / 2];
        }
    }

    /// Swaps a side with one below its neighbour, if that makes the neighbour's box smaller.
    private bool Exchange(int side, int neighbour)
    {
        if (_sides[neighbour].IsThing)
            return false;
        var first = _sides[neighbour].Child * 2;
        ref readonly var one = ref _sides[side];
        var best = _sides[neighbour].Area;
        var swapped = None;
        for (var i = first; i <= first + 1; i++)
        {
            ref readonly var kept = ref _sides[i ^ 1];
            var area = AreaOf(Vector3.Min(one.Min, kept.Min), Vector3.Max(one.Max, kept.Max));
            if (area >= best)
                continue;
            best = area;
            swapped = i;
        }
        if (swapped == None)
            return false;
        var moved = _sides[side];
        Put(side, _sides[swapped]);
        Put(swapped, moved);
        _sides[neighbour].Span(_sides[first], _sides[first + 1]);
        return true;
    }
}
