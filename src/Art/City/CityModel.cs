namespace Art.City;

/// Everything in the city. The same plan and the same random numbers give the solid bodies, the near shapes and the distant ones.
public sealed class CityModel
{
    public const uint Seed = 7;

    /// The coarsest grain for the thin parts of landmarks, which are visible from everywhere.
    const float LandmarkGrain = 0.5f;

    /// Pixels along the edge of each floor pattern.
    const int FinePattern = 512;
    const int CoarsePattern = 256;

    /// The distance in metres from which each level is shown, and its grain.
    static readonly (float From, float Grain)[] Levels = [(0, 0), (110, 0.14f), (450, 1.1f), (1100, 3)];

    public readonly IReadOnlyList<Solid> Solids;
    public readonly IReadOnlyList<Passerby> People;
    public readonly IReadOnlyList<Pool> Pools;
    public readonly IReadOnlyList<PentRoof> PentRoofs;
    public readonly IReadOnlyList<Parapet> Parapets;
    public readonly IReadOnlyList<(Vector3 At, float Radius)> Heaps;
    readonly Site[][] _levels;
    readonly Slab _slab = new();
    readonly bool _isPlain;

    /// The finest level that was built for drawing.
    readonly int _finest;

    CityModel(uint seed, bool isPlain, params float[] grains)
    {
        _isPlain = isPlain;
        _finest = Math.Max(Array.FindIndex(grains, grain => grain < MeshBuilder.Nothing), 0);
        var levels = _levels = Build(seed, grains, _slab);
        Solids = [.. levels[0].SelectMany(site => site.Solids)];
        People = [.. levels[0].SelectMany(site => site.People)];
        Pools = [.. levels[0].SelectMany(site => site.Pools)];
        PentRoofs = [.. levels[0].SelectMany(site => site.PentRoofs)];
        Parapets = [.. levels[0].SelectMany(site => site.Parapets)];
        Heaps = [.. levels[0].SelectMany(site => site.Heaps)];
    }

    /// Builds only the solid bodies. For a game without pictures.
    public static CityModel BuildSolid(uint seed = Seed) => new(seed, true, MeshBuilder.Nothing);

    /// Builds the city. Without a graphics card the finest level is never used. It is two thirds of the whole, so it is left out.
    public static CityModel Build(uint seed = Seed, bool isPlain = false) =>
        new(seed, isPlain, [.. Levels.Select((level, i) => isPlain && i == 0 ? MeshBuilder.Nothing : level.Grain)]);

    /// Places are built in parallel, each with its own random numbers.
    static Site[][] Build(uint seed, float[] grains, Slab slab)
    {
        Action<Site>[] large =
        [
            Village.Build,
            SandIsland.Build,
            Railway.Build,
            Surroundings.Build,
            Coast.Build,
            Wilds.Build,
            RingTower.Build,
            BigWheel.Build,
            Spots.Build,
        ];
        var clouds = Enumerable.Range(0, Surroundings.CloudCount).Select(i => (Action<Site>)(site => Surroundings.Cloud(site, i)));
        var blocks = Plan.Blocks(seed)
            .Select(block => (Action<Site>)(site => BlockBuilder.Build(site, block with { Luck = block.Luck.Again() })));
        Action<Site>[] jobs = [.. large, .. clouds, .. blocks];
        Action<Site>[] landmarks = [RingTower.Build, BigWheel.Build];
        var sites = new Site[grains.Length][];
        for (var level = 0; level < grains.Length; level++)
            sites[level] = new Site[jobs.Length];
        var next = -1;
        Parallel.For(
            0,
            Environment.ProcessorCount,
            _ => // the large ones come first
            {
                while (Interlocked.Increment(ref next) is var i && i < jobs.Length * grains.Length)
                {
                    int job = i / grains.Length;
                    int level = i % grains.Length;
                    var site = sites[level][job] = new Site(
                        new Luck(seed + (uint)job * 977),
                        grains[level] < MeshBuilder.Nothing && landmarks.Contains(jobs[job])
                            ? Math.Min(grains[level], LandmarkGrain)
                            : grains[level]
                    );
                    jobs[job](site);
                    site.Finish(slab);
                }
            }
        );
        return sites;
    }

    /// Converts the city into scenery. Call it only once, because it uses up the built parts.
    public Scenery ToScenery()
    {
        var mapping = Task.Run(ToMaps);
        var patterns = Task.Run(() => Patterns.ToScenery(_isPlain ? CoarsePattern : FinePattern));
        var packer = new Packer();
        var cells = ToCells(packer);
        var things = ToThings(packer);
        var store = packer.ToStore();
        _slab.Dispose();
        Room<SceneryVertex>.Clear();
        Room<ushort>.Clear();
        Room<int>.Clear();
        var (area, relief, lamps) = mapping.Result;
        Room<float>.Clear();
        return new Scenery
        {
            Store = store,
            Cells = cells,
            Things = things,
            Covers = [.. _levels[0].SelectMany(site => site.Covers)],
            MapArea = area,
            Relief = relief,
            Lamps = lamps,
            Facades = FacadeStyle.Table(),
            Patterns = patterns.Result,
            SeaLevel = Surroundings.SeaLevel,
        };
    }

    (Vector4 Area, SceneryMap Relief, LightMap[] Lamps) ToMaps()
    {
        var sites = _levels[0];
        var relief = new Relief(new(-800, -960), 1600);
        var lamps = new LampField();
        foreach (var site in sites)
        {
            lamps.Lamps.AddRange(site.Lamps);
            foreach (var (corners, height) in site.Footprints)
                relief.Raise(corners, height);
            foreach (var corners in site.Shores)
                relief.Land(corners);
        }
        return (relief.Area, relief.ToMap(), lamps.ToMaps(relief));
    }

    /// The things with copies, including those whose copies all move.
    SceneryThing[] ToThings(Packer packer)
    {
        var copies = _levels[0].SelectMany(site => site.Copies).ToLookup(copy => copy.Thing, copy => copy.Copy);
        return
        [
            .. copies
                .Select(group => group.Key)
                .Union(Fleet.Things)
                .Union(Art.City.People.Things)
                .AsParallel()
                .AsOrdered()
                .Select(thing => (thing, thing.Build(_slab)))
                .AsSequential()
                .Select(built => built.thing.ToScenery(built.Item2, packer, copies[built.thing])),
        ];
    }

    /// Each level is kept together in the store. Most cells are drawn only in coarse levels, and memory pages with those should not contain
    /// fine ones.
    SceneryCell[] ToCells(Packer packer)
    {
        var levels = _levels.Skip(_finest).Select(sites => sites.SelectMany(site => site.Parts).ToLookup(part => part.Tile)).ToArray();
        var tiles = levels[0].ToArray();
        var chunks = levels.Select(parts => tiles.Select(tile => ChunksOf(parts[tile.Key])).ToArray()).ToArray();
        return [.. tiles.Select(CellOf)];

        SceneryChunk[] ChunksOf(IEnumerable<Part> parts) => [.. parts.GroupBy(part => part.Piece).SelectMany(packer.Add)];

        SceneryCell CellOf(IEnumerable<Part> parts, int number) =>
            new(
                parts.Select(part => part.Bounds).Aggregate((all, next) => all.With(next)),
                [.. Levels.Select((level, i) => new SceneryLevel(level.From, chunks[Math.Max(i - _finest, 0)][number]))]
            );
    }
}
