namespace Engine.Rendering;

/// The figures and things of one picture that may hide the hero. Things that lie on another thing or are fixed to it are removed with it.
public sealed class SeenBodies
{
    /// Metres. A thinner thing is a shutter, board or pane, and hides as much as it is wide.
    private const float Panel = 0.2f;

    /// A thing that is higher than wide also counts as a board, one on feet, if it is at most this share of its width deep.
    private const float Footed = 0.6f;

    /// A stiff thing that measures at least so many metres in two directions can hide a hero far from its middle.
    private const float Broad = 1;

    /// The greatest size in metres of a thing that lies on another, and the greatest height of its middle above that one.
    private const float Small = 0.9f;
    private const float Above = 0.3f;

    /// Metres of height, or from the middle to the edge. A larger thing is a stall or a stage, and no table.
    private const float LargestTable = 2.2f;

    /// A figure that is at least so many metres wide to each side has spread wings. Its trunk is taken as `Trunk` metres to each side.
    private const float Winged = 2;
    private const float Trunk = 0.8f;

    private readonly List<int> _tables = [];
    private readonly List<int> _smallThings = [];
    private readonly Dictionary<Transform, int> _carriers = new(ReferenceEqualityComparer.Instance);
    private SeenBody[] _bodies = [];
    private DrawItem[] _items = [];
    private DrawFrame _frame = null!;

    public ref readonly SeenBody this[int number] => ref _bodies[number];

    /// Begins a picture with its items, which must not change until the next one.
    public void Begin(DrawItem[] items, DrawFrame frame)
    {
        (_items, _frame) = (items, frame);
        if (_bodies.Length < items.Length)
            _bodies = new SeenBody[items.Length];
        _carriers.Clear();
    }

    public void Add(int number, bool isFigure, bool isHero)
    {
        ref readonly var item = ref _items[number];
        var rest = item.Shape.Bounds.Size;
        // The box of a body with joints measures 1.2 times the mesh's diagonal in every direction: see `SkinnedRenderer.Bounds`.
        var scale = isFigure ? item.Bounds.Size.Y / (item.BoneCount > 0 ? rest.Length() * 1.2f : MathF.Max(rest.Y, 0.01f)) : 0;
        var (depth, width) = (MathF.Min(rest.X, rest.Z) * scale, MathF.Max(rest.X, rest.Z) * scale);
        var isPanel = item.BoneCount <= 1 && (depth < Panel || depth < width * Footed && rest.Y * scale > width);
        var halfWidth = (isPanel ? width : depth) / 2;
        if (item.BoneCount > 1 && halfWidth > Winged)
            halfWidth = Trunk;
        var body = new SeenBody(item.Bounds.Center, halfWidth, rest.Y * scale, isHero) { HasJoints = item.BoneCount > 1 };
        _bodies[number] = body.HalfWidth > 0 ? WithBox(body, item) : body;
    }

    /// Joins things that belong together. Call it when all have been added.
    public void Join()
    {
        var count = _frame.Items.Count;
        LayOnTables(count);
        HangOnCarriers(count);
    }

    /// Whether a thing that the player must see hides the hero. From then on it stays visible in this picture.
    public bool Keep(int number, in SightLine way)
    {
        ref readonly var body = ref _bodies[number];
        if (!_items[number].IsNeeded || !way.IsBlockedBy(body) || body.HasJoints && way.IsAtLens(body))
            return false;
        _bodies[number] = default;
        return true;
    }

    /// Whether sparks or steam come from a stiff thing that is removed. Effects of a figure's attack are always visible.
    public bool TakesAlong(in FlatShape shape, in SightLine way)
    {
        for (var above = shape.Owner; above is not null; above = above.Parent)
            if (_carriers.TryGetValue(above, out var i) && _items[i].BoneCount <= 1 && _items[i].Bounds.DistanceTo(shape.Middle) < Small)
                return way.IsBlockedBy(_bodies[i]);
        return false;
    }

    /// A large, stiff thing is judged by its own box, because its origin may be anywhere in it.
    private SeenBody WithBox(in SeenBody body, in DrawItem item)
    {
        var box = item.Shape.Bounds;
        var isBroad = Vector3.CountWhereAllBitsSet(Vector3.GreaterThan(box.Size, new(Broad))) >= 2;
        if (item.BoneCount > 1 || !isBroad && !SightLine.IsStage(box))
            return body;
        var toWorld = WorldOf(item);
        return Matrix4x4.Invert(toWorld, out var fromWorld)
            ? body with
            {
                Middle = Vector3.Transform(box.Center, toWorld),
                Stiff = (box, fromWorld),
            }
            : body;
    }

    /// Joins small things to the table or basket that holds them, wherever they are in the scene's tree.
    private void LayOnTables(int count)
    {
        _tables.Clear();
        _smallThings.Clear();
        for (var i = 0; i < count; i++)
            if (_items[i].BoneCount <= 1 && _bodies[i] is { HalfWidth: > 0 and < LargestTable, Height: < LargestTable, IsHero: false } body)
                (MathF.Max(body.Height, body.HalfWidth * 2) < Small ? _smallThings : _tables).Add(i);
        foreach (var table in _tables)
        foreach (var thing in _smallThings)
        {
            var middle = _bodies[thing].Middle;
            if (
                Holds(_items[table].Bounds, middle)
                && Matrix4x4.Invert(WorldOf(_items[table]), out var fromWorld)
                && Holds(_items[table].Shape.Bounds, Vector3.Transform(middle, fromWorld))
            )
                _bodies[thing] = _bodies[table];
        }

        static bool Holds(in Bounds box, Vector3 at) => at == Vector3.Clamp(at, box.Min, box.Max + Vector3.UnitY * Above);
    }

    /// Joins things to the larger ones that they are fixed to: a broom in its rack, a case in a hand. A stall stays separate from its
    /// keeper.
    private void HangOnCarriers(int count)
    {
        for (var i = 0; i < count; i++)
            if (_bodies[i].HalfWidth > 0 && _items[i].Owner is { } owner)
                _carriers[owner] = i;
        for (var i = 0; i < count; i++)
        {
            // A shield is its wearer's mesh once more, in a material that glows.
            if (_bodies[i].HalfWidth <= 0 && _items[i].Owner is { } worn && _carriers.TryGetValue(worn, out var wearer))
                _bodies[i] = _bodies[wearer];
            if (_items[i].BoneCount > 1 || _bodies[i].IsHero)
                continue;
            var box = _items[i].Bounds;
            for (var above = _items[i].Owner?.Parent; above is not null; above = above.Parent)
                if (_carriers.TryGetValue(above, out var carrier) && Carries(_items[carrier].Bounds, box))
                    (_bodies[i], box) = (_bodies[carrier], _items[carrier].Bounds);
        }

        static bool Carries(in Bounds carrier, in Bounds thing) =>
            carrier.DistanceTo(thing.Center) < Above && thing.Size.LengthSquared() < carrier.Size.LengthSquared();
    }

    private Matrix4x4 WorldOf(in DrawItem item) => item.BoneCount > 0 ? _frame.Bones[item.FirstBone] : item.World;
}
