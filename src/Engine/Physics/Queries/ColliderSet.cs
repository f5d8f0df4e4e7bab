namespace Engine.Physics;

/// All active colliders in their present state. Changes are noted, and worked out when a query needs them.
internal sealed class ColliderSet
{
    private struct Entry
    {
        public Solid Solid;
        public Bounds Bounds;
        public Collider? Collider;
        public bool IsInTree;
        public bool IsMinding;
        public bool IsTrigger;

        /// The round of the last change.
        public int Round;
    }

    private int _round = 1;
    private Entry[] _entries = new Entry[64];
    private readonly Stack<int> _free = [];
    private readonly List<Collider> _noted = [];
    private int _used;
    private int _lastSerial;

    /// Waits for queries on other threads. Called before anything here changes.
    public required Action AwaitReaders { get; init; }

    public ShapeCache Shapes { get; } = new();
    public SolidTree Tree { get; } = new();

    /// Only the colliders whose meetings must be reported.
    public SolidTree Minding { get; } = new();

    /// The colliders that have a body or are capsule movers.
    public List<Collider> Walking { get; } = [];

    /// The colliders that have changed in this round or the one before.
    public List<Collider> Stirred { get; } = [];

    /// Places where a solid collider without a body was added or removed. For data that are built from them, such as the walkable ground.
    public List<(Bounds Bounds, Layer Layer)> StillChanges { get; } = [];

    public void Add(Collider collider)
    {
        if (!_free.TryPop(out var slot))
            slot = _used++;
        if (slot == _entries.Length)
        {
            AwaitReaders();
            Array.Resize(ref _entries, slot * 2);
        }
        collider.Slot = slot;
        collider.Serial = ++_lastSerial;
        _entries[slot].Collider = collider;
        Note(collider);
    }

    public void Remove(Collider collider)
    {
        AwaitReaders();
        if (collider.WalkingIndex >= 0)
            RemoveWalking(collider);
        else if (_entries[collider.Slot].IsInTree && !collider.IsTrigger)
            StillChanges.Add((_entries[collider.Slot].Bounds, collider.SceneObject.Layer));
        if (_entries[collider.Slot].IsInTree)
            Tree.Remove(collider.Slot);
        if (_entries[collider.Slot].IsMinding)
            Minding.Remove(collider.Slot);
        _entries[collider.Slot] = default;
        _free.Push(collider.Slot);
        Carry(collider, null);
        collider.Slot = -1;
        collider.Groups = -1;
        if (collider.IsNoted)
            _noted.Remove(collider);
        collider.IsNoted = false;
    }

    public void Note(Collider collider)
    {
        if (collider.IsNoted)
            return;
        collider.IsNoted = true;
        _noted.Add(collider);
    }

    /// Begins a new round. Later changes count as new.
    public void BeginRound()
    {
        _round++;
        for (var i = Stirred.Count - 1; i >= 0; i--)
        {
            var collider = Stirred[i];
            if (collider.Slot >= 0 && !Rests(collider.Slot))
                continue;
            collider.IsStirred = false;
            Stirred[i] = Stirred[^1];
            Stirred.RemoveAt(Stirred.Count - 1);
        }
    }

    /// Whether the collider has changed neither in this round nor in the one before.
    public bool Rests(int slot) => _entries[slot].Round < _round - 1;

    /// Marks the collider as changed, even if it has not moved.
    public void Stir(Collider collider)
    {
        _entries[collider.Slot].Round = _round;
        if (collider.IsStirred)
            return;
        collider.IsStirred = true;
        Stirred.Add(collider);
    }

    public void Refresh()
    {
        if (_noted.Count == 0)
            return;
        AwaitReaders();
        foreach (var collider in _noted)
            Refresh(collider);
        _noted.Clear();
        Tree.Settle();
        Minding.Settle();
    }

    public ref readonly Solid Solid(Collider collider)
    {
        Refresh();
        return ref _entries[collider.Slot].Solid;
    }

    public ref readonly Solid Solid(int slot) => ref _entries[slot].Solid;

    public ref readonly Bounds Bounds(int slot) => ref _entries[slot].Bounds;

    public bool IsTrigger(int slot) => _entries[slot].IsTrigger;

    public Collider Collider(int slot) => _entries[slot].Collider!;

    private void Refresh(Collider collider)
    {
        var groups = Current.Scenes.Regroupings;
        if (collider.Groups != groups)
            Carry(collider, collider.FindBody());
        collider.Groups = groups;
        if (collider.IsWalking && collider.WalkingIndex < 0)
        {
            collider.WalkingIndex = Walking.Count;
            Walking.Add(collider);
        }
        if (!collider.IsWalking && collider.WalkingIndex >= 0)
            RemoveWalking(collider);

        ref var entry = ref _entries[collider.Slot];
        entry.Solid = collider.MakeSolid(Shapes);
        entry.Bounds = entry.Solid.Bounds;
        entry.IsTrigger = collider.IsTrigger;
        collider.Carrier?.Feel(collider, entry.Solid);
        if (entry.IsInTree)
            Tree.Move(collider.Slot, entry.Bounds, collider.SceneObject.Layer);
        else
        {
            Tree.Add(collider.Slot, entry.Bounds, collider.SceneObject.Layer);
            if (!collider.IsWalking && !collider.IsTrigger)
                StillChanges.Add((entry.Bounds, collider.SceneObject.Layer));
        }
        entry.IsInTree = true;
        if (entry.IsMinding)
            Minding.Move(collider.Slot, entry.Bounds, collider.SceneObject.Layer);
        else if (collider.IsMinding)
            Minding.Add(collider.Slot, entry.Bounds, collider.SceneObject.Layer);
        entry.IsMinding |= collider.IsMinding;
        collider.IsNoted = false;
        Stir(collider);
    }

    private static void Carry(Collider collider, RigidBody? body)
    {
        if (collider.Carrier == body)
            return;
        collider.Carrier?.Lose(collider);
        collider.Carrier = body;
        body?.Parts.Add(collider);
    }

    private void RemoveWalking(Collider collider)
    {
        var last = Walking[^1];
        Walking[collider.WalkingIndex] = last;
        last.WalkingIndex = collider.WalkingIndex;
        Walking.RemoveAt(Walking.Count - 1);
        collider.WalkingIndex = -1;
    }
}
