namespace Art.City;

/// Everything that stands, ready for the graphics card.
public sealed class CityModel
{
    const float DetailRange = 150; // metres

    public readonly List<MeshBuilder> Cells = [], Details = [];
    public readonly IReadOnlyList<Thing> Things = Thing.All;
    public readonly Relief Relief = new(new(-800, -960), 1600);
    public readonly LampField Lamps = new();

    /// Places are built side by side, each with its own luck, and then put together in order.
    public static CityModel Build(uint seed)
    {
        Action<Site>[] large = [Village.Build, SandIsland.Build, Railway.Build, Surroundings.Build, Coast.Build, Wilds.Build, RingTower.Build, BigWheel.Build];
        var clouds = Enumerable.Range(0, Surroundings.CloudCount).Select(i => (Action<Site>)(site => Surroundings.Cloud(site, i)));
        var blocks = Plan.Blocks(seed).Select(block => (Action<Site>)(site => BlockBuilder.Build(site, block)));
        Action<Site>[] jobs = [.. large, .. clouds, .. blocks];
        var sites = new Site[jobs.Length];
        var next = -1;
        Parallel.For(0, Environment.ProcessorCount, _ => // the large ones come first
        {
            while (Interlocked.Increment(ref next) is var i && i < jobs.Length) jobs[i](sites[i] = new Site(new Luck(seed + (uint)i * 977)));
        });

        var city = new CityModel();
        foreach (var site in sites)
        {
            city.Cells.Add(site.Mesh);
            city.Details.Add(site.Detail);
            foreach (var (thing, copy) in site.Copies) thing.Copies.Add(copy);
            city.Lamps.Lamps.AddRange(site.Lamps);
            foreach (var (corners, height) in site.Footprints) city.Relief.Raise(corners, height);
            foreach (var corners in site.Shores) city.Relief.Land(corners);
        }
        return city;
    }

    private static SceneryCell ToCell(MeshBuilder mesh, MeshBuilder detail)
    {
        SceneryChunk[] usual = [.. mesh.Chunks.Where(chunk => chunk.IndexCount > 0)], near = [.. usual, .. detail.Chunks.Where(chunk => chunk.IndexCount > 0)];
        if (near.Length == 0) return new(default, []);
        return new(near.Select(chunk => chunk.Bounds()).Aggregate((all, next) => all.With(next)), [new(0, near), new(DetailRange, usual)]);
    }

    public Scenery ToScenery() => new()
    {
        Cells = [.. Cells.Zip(Details, ToCell).Where(cell => cell.Levels.Count > 0)],
        Things = [.. Things.Where(thing => thing.Copies.Count > 0).Select(thing => thing.ToScenery())],
        MapArea = Relief.Area,
        Relief = Relief.ToMap(),
        Lamps = Lamps.ToMaps(Relief),
        Facades = FacadeStyle.Table(),
    };
}
