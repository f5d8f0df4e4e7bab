namespace Art.City;

/// Something of which many equal copies stand about. Not drawn beyond `range` metres.
public sealed class Thing(float range, Action<MeshBuilder> shape, Body? body = null)
{
    /// Metres from which on a plainer shape stands in, and the grain of that shape.
    static readonly (float From, float Grain)[] Levels = [(0, 0), (40, 0.14f), (150, 0.7f), (400, 2)];

    readonly Lazy<SceneryLevel[]> _levels = new(() => [.. Levels.Select(level => Build(shape, level.From, level.Grain))]);

    public Body? Body => body;
    /// For those who stay a while.
    public IReadOnlyList<Seat> Seats { get; init; } = [];
    /// Of what goes about.
    public string Name { get; init; } = "";

    static SceneryLevel Build(Action<MeshBuilder> shape, float from, float grain)
    {
        var mesh = new MeshBuilder(grain);
        shape(mesh);
        return new(from, [mesh.Chunks[0]]);
    }

    public SceneryThing ToScenery(IEnumerable<SceneryCopy> copies)
    {
        var seen = _levels.Value.TakeWhile(level => level.Chunks[0].IndexCount > 0).ToArray();
        return new(seen, [.. copies]) { Name = Name, Range = seen.Length < Levels.Length ? Math.Min(range, Levels[seen.Length].From) : range };
    }
}
