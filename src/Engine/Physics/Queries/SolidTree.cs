using System.Runtime.CompilerServices;

namespace Engine.Physics;

/// A balanced tree of boxes around numbered things that may move.
internal sealed class SolidTree
{
    public const int Deepest = 128;
    private const int None = -1;

    /// Metres that a thing may move before the tree must change.
    private const float Slack = 0.15f;

    private struct Node
    {
        public Vector3 Min;

        /// The branch to the left; none in a leaf.
        public int Left;
        public Vector3 Max;

        /// The thing in a leaf.
        public int Right;
        public int Parent;
        public int Height;
    }

    private Node[] _nodes = new Node[64];
    private int[] _leaves = new int[32];
    private int _root = None;
    private int _used;
    private int _free = None;

    public void Add(int thing, in Bounds bounds)
    {
        if (thing >= _leaves.Length)
            Array.Resize(ref _leaves, Math.Max(thing + 1, _leaves.Length * 2));
        var leaf = Take();
        _nodes[leaf] = new()
        {
            Min = bounds.Min - new Vector3(Slack),
            Max = bounds.Max + new Vector3(Slack),
            Left = None,
            Right = thing,
            Parent = None,
        };
        _leaves[thing] = leaf;
        Insert(leaf);
    }

    public void Remove(int thing)
    {
        Extract(_leaves[thing]);
        Give(_leaves[thing]);
    }

    public void Move(int thing, in Bounds bounds)
    {
        var leaf = _leaves[thing];
        ref var node = ref _nodes[leaf];
        var fits = Vector3.Min(node.Min, bounds.Min) == node.Min && Vector3.Max(node.Max, bounds.Max) == node.Max;
        if (fits && (node.Max - node.Min - bounds.Max + bounds.Min).LengthSquared() < 48 * Slack * Slack)
            return;
        Extract(leaf);
        node.Min = bounds.Min - new Vector3(Slack);
        node.Max = bounds.Max + new Vector3(Slack);
        Insert(leaf);
    }

    /// Things whose boxes meet this one; the stack needs room for the deepest tree.
    public BoxWalk In(in Bounds box, Span<int> stack) => new(this, box, stack);

    /// Things whose boxes a moving box may meet, near ones first.
    public SweepWalk Along(in Bounds box, Vector3 direction, Span<(int, float)> stack) => new(this, box, direction, stack);

    public ref struct BoxWalk
    {
        private readonly Node[] _nodes;
        private readonly Vector3 _min;
        private readonly Vector3 _max;
        private readonly Span<int> _stack;
        private int _count;

        public BoxWalk(SolidTree tree, in Bounds box, Span<int> stack)
        {
            _nodes = tree._nodes;
            _min = box.Min;
            _max = box.Max;
            _stack = stack;
            if (tree._root != None)
                _stack[_count++] = tree._root;
        }

        public bool Next(out int thing)
        {
            while (_count > 0)
            {
                ref readonly var node = ref _nodes[_stack[--_count]];
                if (!Vector3.LessThanOrEqualAll(node.Min, _max) || !Vector3.GreaterThanOrEqualAll(node.Max, _min))
                    continue;
                if (node.Left == None)
                {
                    thing = node.Right;
                    return true;
                }
                _stack[_count++] = node.Left;
                _stack[_count++] = node.Right;
            }
            thing = None;
            return false;
        }
    }

    public ref struct SweepWalk
    {
        private readonly Node[] _nodes;
        private readonly Vector3 _from;
        private readonly Vector3 _slowness;
        private readonly Vector3 _half;
        private readonly Span<(int Node, float Entry)> _stack;
        private int _count;

        public SweepWalk(SolidTree tree, in Bounds box, Vector3 direction, Span<(int, float)> stack)
        {
            _nodes = tree._nodes;
            _from = box.Center;
            _half = box.Size / 2;
            _stack = stack;
            _slowness = Slowness(direction);
            if (tree._root != None)
                _stack[_count++] = (tree._root, 0);
        }

        /// The next thing that the box may meet. The length may shrink from call to call.
        public bool Next(float length, out int thing)
        {
            while (_count > 0)
            {
                var (index, entry) = _stack[--_count];
                if (entry > length)
                    continue;
                ref readonly var node = ref _nodes[index];
                if (node.Left == None)
                {
                    thing = node.Right;
                    return true;
                }
                var left = Entry(node.Left, length);
                var right = Entry(node.Right, length);
                if (left <= right)
                {
                    if (right <= length)
                        _stack[_count++] = (node.Right, right);
                    if (left <= length)
                        _stack[_count++] = (node.Left, left);
                }
                else
                {
                    if (left <= length)
                        _stack[_count++] = (node.Left, left);
                    if (right <= length)
                        _stack[_count++] = (node.Right, right);
                }
            }
            thing = None;
            return false;
        }

        [MethodImpl(MethodImplOptions.AggressiveInlining)]
        private readonly float Entry(int index, float length)
        {
            ref readonly var node = ref _nodes[index];
            return Slab(node.Min - _half - _from, node.Max + _half - _from, _slowness, length);
        }
    }

    /// One over each part of a direction, kept finite: 0 times it must be 0.
    public static Vector3 Slowness(Vector3 direction)
    {
        return new(Of(direction.X), Of(direction.Y), Of(direction.Z));

        static float Of(float part) => MathF.Abs(part) > 1e-12f ? 1 / part : 1e12f;
    }

    /// Where a ray from zero enters a box; infinite when it misses it.
    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public static float Slab(Vector3 min, Vector3 max, Vector3 slowness, float length)
    {
        var (one, other) = (min * slowness, max * slowness);
        var (near, far) = (Vector3.Min(one, other), Vector3.Max(one, other));
        var entry = MathF.Max(0, MathF.Max(near.X, MathF.Max(near.Y, near.Z)));
        return entry <= MathF.Min(length, MathF.Min(far.X, MathF.Min(far.Y, far.Z))) ? entry : float.PositiveInfinity;
    }

    private int Take()
    {
        if (_free != None)
        {
            var node = _free;
            _free = _nodes[node].Parent;
            return node;
        }
        if (_used == _nodes.Length)
            Array.Resize(ref _nodes, _used * 2);
        return _used++;
    }

    private void Give(int node)
    {
        _nodes[node].Parent = _free;
        _free = node;
    }

    private void Insert(int leaf)
    {
        if (_root == None)
        {
            _root = leaf;
            _nodes[leaf].Parent = None;
            return;
        }

        var sibling = BestSibling(leaf);
        var above = _nodes[sibling].Parent;
        var joint = Take();
        _nodes[joint] = new()
        {
            Left = sibling,
            Right = leaf,
            Parent = above,
        };
        _nodes[sibling].Parent = _nodes[leaf].Parent = joint;
        if (above == None)
            _root = joint;
        else
            Replace(above, sibling, joint);
        Refit(joint);
    }

    private void Extract(int leaf)
    {
        if (leaf == _root)
        {
            _root = None;
            return;
        }
        var joint = _nodes[leaf].Parent;
        var sibling = _nodes[joint].Left == leaf ? _nodes[joint].Right : _nodes[joint].Left;
        var above = _nodes[joint].Parent;
        _nodes[sibling].Parent = above;
        Give(joint);
        if (above == None)
        {
            _root = sibling;
            return;
        }
        Replace(above, joint, sibling);
        Refit(above);
    }

    private void Replace(int above, int old, int by)
    {
        if (_nodes[above].Left == old)
            _nodes[above].Left = by;
        else
            _nodes[above].Right = by;
    }

    /// Goes down where the boxes grow least.
    private int BestSibling(int leaf)
    {
        var (min, max) = (_nodes[leaf].Min, _nodes[leaf].Max);
        var at = _root;
        while (_nodes[at].Left != None)
        {
            ref readonly var node = ref _nodes[at];
            var together = Area(Vector3.Min(min, node.Min), Vector3.Max(max, node.Max));
            var inherited = together - Area(node.Min, node.Max);
            var (left, right) = (Cost(node.Left) + inherited, Cost(node.Right) + inherited);
            if (together < left && together < right)
                break;
            at = left < right ? node.Left : node.Right;
        }
        return at;

        float Cost(int child)
        {
            ref readonly var node = ref _nodes[child];
            var grown = Area(Vector3.Min(min, node.Min), Vector3.Max(max, node.Max));
            return node.Left == None ? grown : grown - Area(node.Min, node.Max);
        }
    }

    private static float Area(Vector3 min, Vector3 max)
    {
        var size = max - min;
        return size.X * size.Y + size.Y * size.Z + size.Z * size.X;
    }

    private void Refit(int node)
    {
        while (node != None)
        {
            node = Balance(node);
            Fit(node);
            node = _nodes[node].Parent;
        }
    }

    private void Fit(int index)
    {
        ref var node = ref _nodes[index];
        ref readonly var left = ref _nodes[node.Left];
        ref readonly var right = ref _nodes[node.Right];
        node.Min = Vector3.Min(left.Min, right.Min);
        node.Max = Vector3.Max(left.Max, right.Max);
        node.Height = 1 + Math.Max(left.Height, right.Height);
    }

    /// Lifts the higher child when it is more than one level higher, and answers which node now stands here.
    private int Balance(int index)
    {
        ref var node = ref _nodes[index];
        var lean = _nodes[node.Right].Height - _nodes[node.Left].Height;
        if (lean is >= -1 and <= 1)
            return index;

        var raised = lean > 0 ? node.Right : node.Left;
        ref var up = ref _nodes[raised];
        var keepsLeft = _nodes[up.Left].Height > _nodes[up.Right].Height;
        var moved = keepsLeft ? up.Right : up.Left;

        up.Parent = node.Parent;
        if (up.Parent == None)
            _root = raised;
        else
            Replace(up.Parent, index, raised);
        if (keepsLeft)
            up.Right = index;
        else
            up.Left = index;
        node.Parent = raised;
        if (lean > 0)
            node.Right = moved;
        else
            node.Left = moved;
        _nodes[moved].Parent = index;
        Fit(index);
        return raised;
    }
}
