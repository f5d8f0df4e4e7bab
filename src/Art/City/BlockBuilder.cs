namespace Art.City;

/// Fills a block: the ground, houses of its district, and things on the pavement.
public static class BlockBuilder
{
    public static void Build(Site site, Block block)
    {
        site.Luck = block.Luck;
        site.Begin(block.Middle);
        StreetBuilder.Ground(site, block);
        if (block.Use == Use.Village)
        {
            StreetBuilder.Streets(site, block, west: block.Column == 0, south: block.Row == Plan.VillageRow);
            return;
        }
        StreetBuilder.Streets(site, block);
        StreetBuilder.Kerb(
            site,
            block,
            block.Use switch
            {
                Use.Park => Palette.Grass,
                _ => (block.District == District.Summer ? Paint.Hex("D9C7AB", Kind.Pavement) : Palette.Pavement).Laid(
                    Patterns.For(block.District)
                ),
            }
        );
        if (block.Use == Use.Houses)
            Houses(site, block);
        if (block.Use == Use.Park)
            Park.Build(site, block);
        if (block.Use == Use.Lane)
            LanternLane.Build(site, block);
        if (block.Use == Use.Market)
            MarketHall.Build(site, block);
        if (block.Use == Use.Plaza)
            Plaza.Build(site, block);
        Furniture.Line(site, block);
    }

    /// The styles of the houses along the grand avenue, lot by lot, because these are in many views. The letters stand for Brick, Concrete,
    /// Deco, Glass, Stone.
    static readonly Dictionary<(int Column, int Row), string> Directed = new()
    {
        [(5, 2)] = "CGSD",
        [(6, 2)] = "SGDC",
        [(5, 3)] = "DSGD",
        [(6, 3)] = "GSGD",
        [(5, 4)] = "DGSG",
        [(6, 4)] = "GDGS",
    };

    static void Houses(Site site, Block block)
    {
        var luck = block.Luck;
        var inside = Outline.Grow(block.Corners, -StreetBuilder.Sidewalk);
        var typical = Plan.TypicalHeight(block.Middle);
        var pockets = Spots.In(block).ToArray();

        // Builds on each lot with random numbers of its own, so that a change to one house does not affect the others.
        void Each(IEnumerable<Lot> lots, Action<int, Lot> build)
        {
            foreach (var (i, lot) in lots.ToArray().Index())
            {
                site.Luck = new Luck((uint)(block.Column * 7919 + block.Row * 104729 + i * 31 + 17));
                site.Begin(Outline.Middle(lot.Corners));
                build(i, lot);
            }
            site.Luck = block.Luck;
            site.Begin(block.Middle);
        }
        float Between(float low, float high) => site.Luck.Between(low, high);

        if (Directed.TryGetValue((block.Column, block.Row), out var kits))
            Each(Lot.Grid(inside, 2, 2, 5), (i, lot) => Build(site, lot, kits[i], typical * Between(0.6f, 1.15f)));
        else if (block.District == District.Summer)
            Each(
                Lot.Rows(inside, 13, 20, 9, luck, pockets),
                (_, lot) => PastelHouse.Build(site, lot, Between(13, block.Row == 0 ? 25 : 30))
            );
        else if (block.District == District.Chinatown)
            Each(Lot.Rows(inside, 9, 15, 4, luck, pockets), (_, lot) => ChinaHouse.Build(site, lot, Between(11, 27)));
        else if ((block.Column, block.Row) == Plan.TerraceBlock)
            Each(
                Lot.Rows(inside, 19, 24, 6, luck, pockets),
                (i, lot) => BrickHouse.Build(site, lot, i == 0 ? 31 : Between(15, 22), terrace: i == 0)
            );
        else if (pockets.Length > 0 && typical > 32)
            Each(
                Lot.Rows(inside, 22, 34, 5, luck, pockets),
                (_, lot) => Build(site, lot, site.Luck.Pick('G', 'S', 'D', 'C'), typical * Between(0.6f, 1.2f))
            );
        else if (typical > 70)
            Each(
                Lot.Grid(inside, luck.Chance(0.35f) ? 3 : 2, luck.Chance(0.7f) ? 2 : 1, 6),
                (_, lot) => Build(site, lot, site.Luck.Pick('G', 'G', 'G', 'S', 'S', 'D'), typical * Between(0.45f, 1.2f))
            );
        else if (typical > 32)
            Each(
                Lot.Grid(inside, luck.Chance(0.5f) ? 3 : 2, 2, 4),
                (_, lot) => Build(site, lot, site.Luck.Pick('G', 'S', 'D', 'C'), typical * Between(0.6f, 1.2f))
            );
        else
            Each(
                Lot.Rows(inside, 14, 24, 6, luck, pockets),
                (_, lot) => Build(site, lot, site.Luck.Pick('B', 'B', 'B', 'C', 'S'), typical * Between(0.85f, 1.45f))
            );
    }

    static void Build(Site site, Lot lot, char kit, float height)
    {
        switch (kit)
        {
            case 'B':
                BrickHouse.Build(site, lot, height);
                break;
            case 'C':
                ConcreteBlock.Build(site, lot, height * 0.8f);
                break;
            case 'D':
                DecoTower.Build(site, lot, height);
                break;
            case 'G':
                GlassTower.Build(site, lot, height);
                break;
            default:
                StoneOffice.Build(site, lot, height * 0.9f);
                break;
        }
    }
}
