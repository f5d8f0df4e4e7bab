namespace Art.City;

/// Something of which many equal copies stand about. Not drawn beyond `range` metres;
/// from `simpleFrom` metres on, the simple shape stands in for it.
public sealed class Thing(float range, Action<MeshBuilder> shape, float simpleFrom = float.MaxValue, Action<MeshBuilder>? simple = null)
{
    public readonly List<SceneryCopy> Copies = [];
    public readonly float Range = range, SimpleFrom = simpleFrom;
    public readonly MeshBuilder Mesh = new();
    public readonly MeshBuilder? Simple = simple == null ? null : new MeshBuilder();

    public static readonly Thing[] All = [.. Trees.All, .. StreetThings.All, .. RoofThings.All, .. Traffic.All, .. People.All, .. Festive.All, .. SeaThings.All, Railway.Carriage];

    public static void BuildAll() => Parallel.ForEach(All, thing => thing.Build());

    void Build()
    {
        shape(Mesh);
        simple?.Invoke(Simple!);
    }

    public SceneryThing ToScenery() => new(
        Simple == null ? [new(0, [Mesh.Chunks[0]])] : [new(0, [Mesh.Chunks[0]]), new(SimpleFrom, [Simple.Chunks[0]])],
        [.. Copies]) { Range = Range };
}
