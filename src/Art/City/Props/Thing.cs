namespace Art.City;

/// A thing with many equal copies. They are not drawn beyond `range` metres.
public sealed class Thing(float range, Action<MeshBuilder> shape, params Body[] bodies)
{
    /// The distance in metres from which each plainer shape is shown, and its grain.
    static readonly (float From, float Grain)[] Levels = [(0, 0), (32, 0.14f), (150, 0.7f), (400, 2)];

    /// A body that takes up at least this share of the thing's width counts as filling it.
    const float Filled = 0.7f;

    /// The thing's solid bodies.
    public IReadOnlyList<Body> Bodies => bodies;

    /// The largest body, which comes first. Moving things have only this one.
    public Body? Body => bodies is [var body, ..] ? body : null;

    /// Metres around its origin that passers-by avoid, although it has no body.
    public float Spread { get; init; }

    /// Places for people who stay there for a while.
    public IReadOnlyList<Seat> Seats { get; init; } = [];

    /// Whether only the finest quality shows it.
    public bool IsFine { get; init; }

    /// Whether it is stairs, with their foot ahead. They are not removed under somebody who walks on them.
    public bool IsStairs { get; init; }

    /// The grain of its plainest shape, in metres. For thin landmarks that are visible from everywhere.
    public float Plainest { get; init; } = float.MaxValue;

    /// The name. Only moving things and things with seats have one.
    public string Name { get; init; } = "";

    /// Builds all levels at which any part is left.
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
