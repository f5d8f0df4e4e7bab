using Engine.Physics;

namespace Engine.Navigation;

/// The data that the maps of all kinds of walkers share: the table, and the changes of the ground.
internal sealed class NavigationKinds
{
    private readonly List<WalkableGround> _grounds = [];
    private readonly List<Collider> _parts = [];

    public NavigationKinds(NavigationTable table)
    {
        Table = table;
        Obstacles = table.Obstacles is null ? Layers.All : Layers.Of([.. table.Obstacles]);
        Array.Fill(Costs, 1);
        foreach (var area in table.Areas)
            Costs[Areas.IndexOf(area.Name)] = MathF.Max(0.01f, area.Cost);
    }

    public NavigationTable Table { get; }
    public Layers Obstacles { get; }
    public float[] Costs { get; } = new float[32];
    public Dictionary<string, NavigationMap> Maps { get; } = [];
    public Crowd Crowd { get; } = new();

    public NavigationMap For(string walker) => Maps.TryGetValue(walker, out var map) ? map : Make(walker);

    private NavigationMap Make(string walker)
    {
        var kind = Table.Walkers.FirstOrDefault(known => known.Name == walker);
        return new(this, kind ?? throw new ArgumentException($"There is no kind of walker named '{walker}'.", nameof(walker)));
    }

    public void Add(WalkableGround ground)
    {
        _grounds.Add(ground);
        Change(ground);
    }

    public void Remove(WalkableGround ground)
    {
        _grounds.Remove(ground);
        Change(ground);
    }

    /// Drops the ground where static colliders were added or removed since the last call.
    public void Update()
    {
        var colliders = Current.Physics.Colliders;
        colliders.Refresh();
        if (colliders.StillChanges.Count == 0)
            return;
        foreach (var (bounds, layer) in colliders.StillChanges)
        {
            if (!Obstacles.Contains(layer))
                continue;
            foreach (var map in Maps.Values)
                map.Ground.Forget(bounds);
        }
        colliders.StillChanges.Clear();
    }

    /// The rectangle around all ground that has been walkable since the start, seen from above.
    public Rect? FindExtent()
    {
        Bounds? extent = null;
        foreach (var ground in _grounds)
        foreach (var part in ground.FindAll(In.Children, _parts))
            extent = extent?.With(part.Bounds) ?? part.Bounds;
        return extent is { } all ? new(all.Min.FromAbove, all.Max.FromAbove) : null;
    }

    private void Change(WalkableGround ground)
    {
        foreach (var part in ground.FindAll(In.AllChildren, _parts))
            if (part.Slot >= 0)
                foreach (var map in Maps.Values)
                    map.Ground.Forget(part.Bounds);
    }
}
