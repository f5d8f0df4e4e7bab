namespace Art.City;

/// Something of which many equal copies stand about. They are not drawn beyond `range` metres.
public sealed class Thing(float range, Action<MeshBuilder> shape, params Body[] bodies)
{
    /// Metres from which on a plainer shape stands in, and the grain of that shape.
    static readonly (float From, float Grain)[] Levels = [(0, 0), (32, 0.14f), (150, 0.7f), (400, 2)];

    /// The share of its width from which on a body fills it.
    const float Filled = 0.7f;

    /// What is solid of it.
    public IReadOnlyList<Body> Bodies => bodies;

    /// The largest of them, which comes first; what goes about has no other.
    public Body? Body => bodies is [var body, ..] ? body : null;

    /// Metres around its origin that passers-by keep out of, though it has no body.
    public float Spread { get; init; }

    /// Seats for those who stay a while.
    public IReadOnlyList<Seat> Seats { get; init; } = [];

    /// Whether only the finest pictures show it.
    public bool IsFine { get; init; }

    /// Whether it is stairs, with their foot ahead: they stay under whoever walks on them.
    public bool IsStairs { get; init; }

    /// The grain of its plainest shape, in metres, for thin things that are known from everywhere.
    public float Plainest { get; init; } = float.MaxValue;

    /// The name, which only things have that go about or that somebody may be found at.
    public string Name { get; init; } = "";

    /// Builds the levels at which anything of it is left.
    public Part[] Build(Slab slab) =>
        [
            .. Levels
                .Select(level =>
                {
                    var mesh = new MeshBuilder(Math.Min(level.Grain, Plainest)) { Anchor = Vector2.Zero };
                    shape(mesh);
                    return mesh.Finish(draft => Tiles.Cut(draft, slab, isOnePiece: true)).FirstOrDefault();
                })
                .TakeWhile(part => part is not null)!,
        ];

    public SceneryThing ToScenery(Part[] levels, Packer packer, IEnumerable<SceneryCopy> copies) =>
        new([.. levels.Select((part, i) => new SceneryLevel(Levels[i].From, packer.Add([part])))], [.. copies])
        {
            Name = Name,
            IsFine = IsFine,
            IsStairs = IsStairs,
            IsSolid = Body?.Size.X > levels[0].Bounds.Size.X * Filled,
            Bounds = levels[0].Bounds,
            Range = levels.Length < Levels.Length ? Math.Min(range, Levels[levels.Length].From) : range,
        };
}
