namespace Art.City;

/// All named places.
public static class Spots
{
    public static readonly IReadOnlyList<Spot> All =
    [
        .. Ringside.Spots,
        .. LanternQuarter.Spots,
        .. SummerQuay.Spots,
        .. DuneTown.Spots,
        .. Hilltown.Spots,
        .. BelowDeck.Spots,
    ];

    static readonly ILookup<(int, int), Pocket> ByBlock = All.Where(spot => spot.Pocket != null)
        .Select(spot => spot.Pocket!)
        .ToLookup(pocket => (pocket.Column, pocket.Row));

    public static Spot Get(string id) =>
        All.FirstOrDefault(spot => spot.Id == id) ?? throw new KeyNotFoundException($"The city has no place '{id}'.");

    public static IEnumerable<Pocket> In(Block block) => ByBlock[(block.Column, block.Row)];

    /// Whether a house or tree at this point would be in the way.
    public static bool Covers(Vector2 p)
    {
        foreach (var spot in All)
            if (spot.Pocket == null && spot.Covers(p))
                return true;
        return false;
    }

    /// A spot on a square between houses.
    public static Spot Square(
        string id,
        District district,
        Action<Site, Frame>? build,
        int column,
        int row,
        bool north,
        float share,
        float width
    )
    {
        var pocket = new Pocket(column, row, north, share, width);
        return new(id, district, pocket.Ground, build) { Pocket = pocket, Stand = new(0, 0, pocket.Depth / 2 - 2) };
    }

    public static void Build(Site site)
    {
        foreach (var spot in All)
        {
            if (spot.Pocket != null)
                Surface(site, spot);
            // A hall below deck is drawn separately, because it is never visible from above.
            site.Begin(spot.Ground.Origin.Y <= BelowDeck.Floor ? new(spot.Ground.Origin.X, spot.Ground.Origin.Z) : null);
            site.Mesh.At = spot.Ground;
            spot.Build?.Invoke(site, spot.Ground);
            site.Mesh.At = Frame.World;
        }
    }

    static void Surface(Site site, Spot spot)
    {
        float x = spot.Pocket!.Width / 2;
        float z = spot.Pocket.Depth / 2;
        site.Mesh.At = spot.Ground;
        Vector2[] corners = [new(-x, -z), new(-x, z), new(x, z), new(x, -z)];
        var floor = Paint.Hex("D6C4A8", Kind.Pavement).Laid(Patterns.For(spot.District));
        site.Mesh.Floor(corners, 0.01f, floor, Outline.Squares(corners, Patterns.SizeOf(floor.Pattern)));
    }
}
